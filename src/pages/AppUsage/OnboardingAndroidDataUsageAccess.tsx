import { FormButton } from '../../components/buttons/FormButton'
import { usePlaytimeDailyExperiment } from '../../hooks/experiments/usePlaytimeDailyExperiment'
import { useStack } from '../../hooks/navigation'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useLoad } from '../../hooks/useLoad'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { trackConsent } from '../../store/policyAuthorization/consentEvents'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { ConsentPage } from '../DataDividends/shared/ConsentPage'
import { DataUsesCard } from '../DataDividends/shared/DataUsesCard'
import { LearnMoreLink } from '../DataDividends/shared/LearnMoreLink'
import { PLAYTIME, PLAYTIME_POINTS, RESEARCH, WEEKLY_POINTS } from './shared/appUsageConsents'
import { useAppUsageStep } from './useAppUsageStep'

const bothConsents = (authorized: boolean) =>
  ([PLAYTIME, RESEARCH] as const).map((policyName) => ({ policyName, authorized }))

/** The opt-in to both app-usage consents. */
export function OnboardingAndroidDataUsageAccess() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { isOnboarding, source, press, goOn, track } = useAppUsageStep()
  const { post, isGranting, isDeclining } = useConsentPosts()
  const { isPlaytimeDailyExperimentEnabled, gamesAndApps } = usePlaytimeDailyExperiment()
  // Onboarding has not read the consents yet, and without them a first "No thanks" counts as a withdrawal.
  useLoad(getPolicyAuths, { refetch: 'never' })

  function saveAnswer(androidDataOptIn: boolean) {
    if (isOnboarding) dispatch(updateOnboardingData({ androidDataOptIn, isPlaytimeDailyExperimentEnabled }))
  }

  async function optIn() {
    // Without the recorded consents nothing is uploaded or paid, so the page stays for another try.
    if (!(await post(bothConsents(true), (decision) => trackConsent(decision, source)))) return
    saveAnswer(true)
    await goOn('OnboardingAndroidDataUsageAccessInstructions')
  }

  async function decline() {
    saveAnswer(false)
    await post(bothConsents(false))
    track('[AndroidAppDataUsageOptIn] - Skip Opt-in')
    await goOn('Home')
  }

  return (
    <ConsentPage
      fade={170}
      pictures={['phone', 'joypad', 'coin', 'alarm']}
      title={isPlaytimeDailyExperimentEnabled ? 'Get app rewards' : 'Get app usage rewards'}
      footer={
        <>
          <LearnMoreLink onPress={press(() => stack.navigate('AppUsageDataLearnMore'))} />
          <FormButton isPrimary title="Start Earning" loading={isGranting} onPress={press(optIn)} />
          <FormButton title="No thanks" loading={isDeclining} onPress={press(decline)} />
        </>
      }
    >
      <DataUsesCard
        opening="Earn bonus points when you share app usage data for"
        rows={[
          {
            use: 'research',
            title: 'Playtime Rewards',
            details: [PLAYTIME_POINTS, ` for the time you spend ${gamesAndApps ? 'using apps' : 'playing games'}`],
          },
          { use: 'ads', title: 'Research & Personalized Ads', details: [WEEKLY_POINTS, ' for app usage data'] },
        ]}
      />
    </ConsentPage>
  )
}
