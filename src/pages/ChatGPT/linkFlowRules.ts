import type { ChatGPTAccount } from '../../api/records/links'
import { MAX_CHATGPT_ACCOUNTS } from '../../store/chatGPT/chatGPTRules'
import { withCommas } from '../../utils/points'

const DEFAULT_WEEKLY_POINTS = 10

/**
 * What the next link earns, by the amounts of the points table. `incentive` is 0 without a bonus; the label is for
 * `MarkedText`.
 */
export function offerOf(bonus: number | undefined, weekly: number | undefined, isEligible: boolean) {
  const incentive = (isEligible && bonus) || 0
  return {
    incentive,
    bonusLabel: incentive > 0 ? `[${withCommas(incentive)} pts]` : undefined,
    weekly: weekly === 0 ? DEFAULT_WEEKLY_POINTS : weekly,
  }
}

/** At the limit, a broken account can still be signed in again: the new link replaces it. */
export const maySignIn = (linked: Pick<ChatGPTAccount, 'requiresRelink'>[]) =>
  linked.length < MAX_CHATGPT_ACCOUNTS || linked.some(({ requiresRelink }) => requiresRelink)
