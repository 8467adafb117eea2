import type { AppThunk } from '../createAppAsyncThunk'
import { untilAnswered } from '../owed/untilAnswered'
import { healthPlatform } from './healthPlatforms'
import { unlinkReport } from './healthRules'

/**
 * Unlinks the phone's health source, and tells whether that has worked. Until it has, nothing of the source is uploaded,
 * and Home tries again.
 */
export const switchOffHealth = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const { type, disconnect } = healthPlatform()
  const send = () => dispatch(disconnect({ isQuiet: true })).unwrap()
  return dispatch(untilAnswered(unlinkReport(type), { send })).then(
    () => true,
    () => false,
  )
}
