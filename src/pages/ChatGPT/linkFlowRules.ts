import type { ChatGPTAccount } from '../../api/records/links'
import type { PointsSystemMap } from '../../api/records/pointsSystem'
import { MAX_CHATGPT_ACCOUNTS } from '../../store/chatGPT/chatGPTRules'
import { withCommas } from '../../utils/points'

const DEFAULT_WEEKLY_POINTS = 10

type Amounts = Partial<Pick<PointsSystemMap, 'chatgpt_linking_incentive' | 'chatgpt_weekly'>>

/**
 * What the next link earns. `incentive` is 0 without a bonus; the label is for `MarkedText`. The usual weekly amount
 * stands in for one that the points table leaves out, not for a table that has not been read.
 */
export function offerOf(
  { chatgpt_linking_incentive: amount = 0, chatgpt_weekly: weekly }: Amounts,
  isEligible: boolean,
  arePointsKnown = true,
) {
  const incentive = isEligible && amount > 0 ? amount : 0
  return {
    incentive,
    bonusLabel: incentive > 0 ? `[${withCommas(incentive)} pts]` : undefined,
    weekly: weekly || (arePointsKnown ? DEFAULT_WEEKLY_POINTS : 0),
  }
}

/** At the limit, a broken account can still be signed in again: the new link replaces it. */
export const maySignIn = (linked: Pick<ChatGPTAccount, 'requiresRelink'>[]) =>
  linked.length < MAX_CHATGPT_ACCOUNTS || linked.some(({ requiresRelink }) => requiresRelink)
