import type { PictureName } from '../../components/pictures/pictures'
import type { OnboardingUserData } from '../../store/onboarding/onboardingSteps'

/** A button, and what it writes for the step graph. */
type Way = { title: string; writes?: Partial<OnboardingUserData> }

type PlainStep = {
  picture: PictureName
  title: string
  message: string
  /** The first is the primary one. */
  ways: Way[]
  /** Set where the route has the navigator's header. */
  progress?: number
}

const CONTINUE: Way[] = [{ title: 'Continue' }]
const LATER: Way = { title: "I'll do this later", writes: { locationSkip: true } }

const location = (picture: PictureName, title: string, ways = CONTINUE): PlainStep => ({
  picture,
  title,
  message: 'Location rewards are on their way. Until then your location is neither read nor shared.',
  ways,
})

/** Placeholder steps. They choose the path through the step graph, but grant no consent and claim nothing. */
export const PLAIN_STEPS: Record<string, PlainStep> = {
  LocationRewardsStart: location('pin', 'Get location rewards', [
    { title: 'Start Earning', writes: { locationSkip: false } },
    LATER,
  ]),
  LocationRewardsHowItWorks: location('map', 'How it works'),
  LocationRewardsStep1: location('compass', 'Location access', [
    { title: 'Continue', writes: { locationSkip: false } },
    LATER,
  ]),
  LocationRewardsStep2: location('pin', 'Visits in the background'),
  LocationRewardsStep3: location('bell', 'Offers near you'),
  LocationRewardsStep4: location('coin', 'Points for your visits'),
  LocationRewardsStep5: location('hourglass', "That's all for now"),
}
