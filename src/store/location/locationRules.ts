import type { Consents } from '../../api/records/consents'
import { DAY } from '../../utils/time'
import type { LocationState } from './locationSection'

const SUGGESTIONS_WITHOUT_PAUSE = 4
const PAUSE = 6 * DAY

/** Turning location rewards off withdraws the consent and the activation. The system permission may still be on. */
export const isTurnedOff = (consents: Consents, hasActivated: boolean) =>
  consents.precise_geo_data === false && !hasActivated

export function maySuggestLocationRewards({ hasEarnedActivationBonus, lastTimeSuggested }: LocationState): boolean {
  if (hasEarnedActivationBonus) return false
  if (lastTimeSuggested.length < SUGGESTIONS_WITHOUT_PAUSE) return true
  return Date.now() - Math.max(...lastTimeSuggested.map(Date.parse)) > PAUSE
}
