import type { ReferralBonus } from '../../api/records/referral'
import { getCode } from '../../api/referralLink'
import type { OS } from '../../utils/platform'
import { groupedPoints } from '../../utils/points'

/** What the user sends to a friend. */
export function getCopy(
  referralURL: string | null | undefined,
  { giveReferralBonus, referralThreshold }: ReferralBonus,
): string {
  return [
    "I'm inviting you to join Zuvi, the free app that gives you rewards on every purchase - without receipt scanning.",
    '',
    `Sign up through my link and be sure to enter my code: ${getCode(referralURL)}. You'll get ${giveReferralBonus} bonus pts after you've earned ${groupedPoints(referralThreshold)} points in the app.`,
    ...(referralURL ? [referralURL] : []),
  ].join('\n')
}

/** The URL of a new text message without a recipient. iOS and Android use different separators before the body. */
export const textMessageAddress = (body: string, os: OS) =>
  `sms:${os === 'android' ? '?' : '&'}body=${encodeURIComponent(body)}`
