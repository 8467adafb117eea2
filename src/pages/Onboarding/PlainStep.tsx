import { useRoute } from '@react-navigation/native'
import { Disc } from '../../components/pictures/Disc'
import { FormButton } from '../../components/buttons/FormButton'
import { TextLogo } from '../../components/pictures/TextLogo'
import { TitleBar } from '../../components/layout/TitleBar'
import { useAndroidDataUsageAccessExperiment } from '../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { usePlaytimeDailyExperiment } from '../../hooks/experiments/usePlaytimeDailyExperiment'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import type { OnboardingUserData } from '../../store/onboarding/onboardingSteps'
import { StatementStep } from './components/StatementStep'
import { PLAIN_STEPS } from './plainSteps'

/**
 * A placeholder for a step that is not built yet; it lets onboarding continue. Outside onboarding it only goes back.
 */
export function PlainStep() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { name } = useRoute()
  const { isOnboarding = true } = useParams<'LocationRewardsStart'>()
  const { press, goForward, isWorking } = useOnboardingStep()
  const { isAndroidDataUsageAccessExperimentEnabled } = useAndroidDataUsageAccessExperiment()
  const { isPlaytimeDailyExperimentEnabled } = usePlaytimeDailyExperiment()

  const { picture, title, message, ways, progress } = PLAIN_STEPS[name]
  const hasHeader = progress !== undefined

  const pass = press((writes?: Partial<OnboardingUserData>) => {
    dispatch(
      updateOnboardingData({ isAndroidDataUsageAccessExperimentEnabled, isPlaytimeDailyExperimentEnabled, ...writes }),
    )
    return goForward()
  })

  return (
    <StatementStep
      progress={progress}
      hasHeader={hasHeader}
      titleBar={hasHeader ? undefined : <TitleBar title={<TextLogo />} onBack={press(stack.goBack)} />}
      picture={<Disc name={picture} size={132} />}
      title={title}
      message={message}
      footer={
        isOnboarding &&
        ways.map((way, index) => (
          <FormButton
            key={way.title}
            isPrimary={index === 0}
            title={way.title}
            loading={isWorking && index === ways.length - 1}
            onPress={() => pass(way.writes)}
          />
        ))
      }
    />
  )
}
