import type { Consents } from '../../api/records/consents'
import { isGranted } from '../../store/policyAuthorization/policyAuthorizationRules'

const RECEIPTS = { subject: 'receipts', activity: 'scanning receipts', button: 'Scan Receipts' }
const VIDEOS = { subject: 'videos', activity: 'watching videos', button: 'Watch Videos' }

export const gateWording = (reason: string | undefined) => (reason === 'videos' ? VIDEOS : RECEIPTS)

export type Outcome = 'sharing' | 'private' | 'unsure'

/** What the finish page may say of the user's data. `optedIn` is absent when their last answer was not recorded. */
export function outcomeOf(optedIn: boolean | undefined, consents: Consents): Outcome {
  const sharesData = isGranted(consents, 'personalized_ads') || isGranted(consents, 'anonymous_research')
  if (optedIn !== sharesData) return 'unsure'
  if (sharesData) return 'sharing'
  // App usage is shared under a consent of its own, which Android asks for just before.
  return isGranted(consents, 'app_usage_data_research_personalized_ads') ? 'unsure' : 'private'
}

/** `isPromised`: the page opens in the app, for somebody who is still to get the reward. */
export function finishWording(
  outcome: Outcome,
  isOnboarding: boolean,
  isPromised: boolean,
): { title: string; line?: string } {
  if (outcome === 'unsure') return { title: 'Got it!' }
  if (outcome === 'private')
    return { title: 'Got it!', line: 'Your data will not be used for personalized ads or market research.' }
  return {
    title: isOnboarding ? 'Success!' : 'Got it!',
    line: isPromised
      ? 'You just earned 10 points for setting your data preferences.'
      : 'Thanks for setting your data preferences.',
  }
}
