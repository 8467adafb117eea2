import { DAY } from '../../utils/time'
import type { RootState } from '../rootReducer'
import type { LocationState } from './locationSection'

const SUGGESTIONS_WITHOUT_PAUSE = 4
const PAUSE = 6 * DAY

type Suggestions = Pick<LocationState, 'hasEarnedActivationBonus' | 'lastTimeSuggested'>

export function maySuggestLocationRewards({ hasEarnedActivationBonus, lastTimeSuggested }: Suggestions): boolean {
  if (hasEarnedActivationBonus) return false
  if (lastTimeSuggested.length < SUGGESTIONS_WITHOUT_PAUSE) return true
  // A time in the future was noted by a wrong clock.
  const past = lastTimeSuggested.map(Date.parse).filter((time) => time <= Date.now())
  return Date.now() - Math.max(...past) > PAUSE
}

/** Without the consent nothing is tracked or paid, whatever the phone permits. */
export const hasRefusedLocation = ({ policyAuthorization }: Pick<RootState, 'policyAuthorization'>) =>
  policyAuthorization.precise_geo_data === false
