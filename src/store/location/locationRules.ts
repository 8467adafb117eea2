import { DAY } from '../../utils/time'
import type { LocationState } from './locationSection'

const SUGGESTIONS_WITHOUT_PAUSE = 4
const PAUSE = 6 * DAY

export function maySuggestLocationRewards({ hasEarnedActivationBonus, lastTimeSuggested }: LocationState): boolean {
  if (hasEarnedActivationBonus) return false
  if (lastTimeSuggested.length < SUGGESTIONS_WITHOUT_PAUSE) return true
  return Date.now() - Math.max(...lastTimeSuggested.map(Date.parse)) > PAUSE
}
