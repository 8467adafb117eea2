import type { AppThunk } from '../createAppAsyncThunk'
import { untilAnswered } from '../owed/untilAnswered'
import { healthPlatform } from './healthPlatforms'
import { healthUnlink } from './healthRules'

/**
 * Unlinks the phone's health source, and tells whether that has worked. Until it has, nothing of the source is uploaded,
 * and Home tries again.
 */
export const unlinkHealth = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const { type, disconnect } = healthPlatform()
  const send = () => dispatch(disconnect({ isQuiet: true })).unwrap()
  return dispatch(untilAnswered(healthUnlink(type), { send })).then(
    () => true,
    () => false,
  )
}
