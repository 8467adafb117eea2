import { createAction, isAction, isFulfilled, type UnknownAction } from '@reduxjs/toolkit'
import { isRecord } from '../utils/records'

// Passed as the thunk's `extra` argument, which Redux Toolkit hands to the operation's condition and body.
const FRESH = Symbol('fresh')
const REPEATED = Symbol('repeated')

type Dispatch = (action: UnknownAction) => unknown
type Thunk = (dispatch: never, getState: never, extra: unknown) => unknown

export const isFresh = (extra: unknown) => extra === FRESH || extra === REPEATED

/** The app repeats a read that has failed. Its failure has had its event already. */
export const isAutomaticRepeat = (extra: unknown) => extra === REPEATED

/**
 * For a read that must reach the server now, such as one that corrects a lost answer: `dispatch(fresh(getTasks()))`.
 * It ignores the request window, and an older run that is still waiting ends with this one's outcome.
 * Never use it for an operation that pays, claims or creates.
 */
export const fresh = <Read extends Thunk>(read: Read) =>
  ((dispatch: never, getState: never) => read(dispatch, getState, FRESH)) as unknown as Read

/** A `fresh` read whose actions are marked, so that its failure opens no dialog. */
export const retried = <Read extends Thunk>(read: Read, isAutomatic = false) =>
  ((dispatch: Dispatch, getState: never) => {
    const marking: Dispatch = (action) =>
      dispatch(
        isAction(action) && isRecord(action.meta) ? { ...action, meta: { ...action.meta, isRetry: true } } : action,
      )
    return read(marking as never, getState, isAutomatic ? REPEATED : FRESH)
  }) as unknown as Read

export const isUnsuccessfulRetry = (action: UnknownAction) =>
  isRecord(action.meta) && action.meta.isRetry === true && !isFulfilled(action)

type Waiting = { argument: unknown; adopt: (outcome: Promise<never>) => void }

/** The runs that are under way, by the operation's type. */
const waitingRuns = new Map<string, Set<Waiting>>()

/** Makes waiting runs of an operation adopt the outcome of a `fresh` run with the same argument. */
export function supersededByFresh<Argument, Api extends { extra: unknown }, Result>(
  type: string,
  body: (argument: Argument, api: Api) => Result,
) {
  const waiting = new Set<Waiting>()
  waitingRuns.set(type, waiting)

  return (argument: Argument, api: Api) => {
    const older = isFresh(api.extra)
      ? [...waiting].filter((run) => JSON.stringify(run.argument) === JSON.stringify(argument))
      : []
    const outcome = new Promise<Awaited<Result>>((resolve, reject) => {
      const run = { argument, adopt: resolve }
      const answer = Promise.resolve(body(argument, api))
      waiting.add(run)
      void answer.then(resolve, reject).finally(() => waiting.delete(run))
    })
    for (const run of older) run.adopt(outcome as Promise<never>)
    return outcome
  }
}

export type Read = { typePrefix: string } & (() => Thunk)

/** With the type of a read that counts as unread until it is answered again. */
export const readOutdated = createAction<string>('readOutdated')

/**
 * Sends a read again if it is under way, since its answer may be from before a change. When the change may have been
 * made or not, it is sent in any case, and counts as unread until then.
 */
export const renew =
  (read: Read, isOutcomeOpen: boolean) =>
  (dispatch: (action: never) => unknown): void => {
    if (isOutcomeOpen) dispatch(readOutdated(read.typePrefix) as never)
    if (isOutcomeOpen || waitingRuns.get(read.typePrefix)?.size) void dispatch(retried(read()) as never)
  }
