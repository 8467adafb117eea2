import { wasSkipped, type AppThunk } from './createAppAsyncThunk'
import { retried } from './freshFetch'
import { latestRunOf } from './latestRuns'

export type ReadOperation<Data, Argument> = { typePrefix: string } & ((
  argument: Argument,
) => AppThunk<{ unwrap(): Promise<Data> }>)

/** Resolves with a read's result. If its request window skips it, the running or last run answers in its place. */
export const awaitRead =
  <Data, Argument>(
    operation: ReadOperation<Data, Argument>,
    argument: Argument,
    isRetry = false,
  ): AppThunk<Promise<Data>> =>
  async (dispatch) => {
    const read = operation(argument)
    try {
      return await dispatch(isRetry ? retried(read) : read).unwrap()
    } catch (failure) {
      if (!wasSkipped(failure)) throw failure
      return (await latestRunOf(operation.typePrefix)) as Data
    }
  }
