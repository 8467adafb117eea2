import { useLayoutEffect } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { Touchable } from '../../components/buttons/Touchable'
import { CustomText } from '../../components/text/CustomText'
import { SmallPrint, SmallPrintLink } from '../../components/text/SmallPrint'
import { useStack } from '../../hooks/navigation'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { INDIGO_BAR_TINT, openInApp, openOutside } from '../../native/openInApp'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { ChoiceStep } from './components/ChoiceStep'
import { asTheyRead } from './questions'
import { useAnswerStep } from './useAnswerStep'

const ETHNICITIES = asTheyRead(
  'Asian',
  'Black or African American',
  'Hispanic or Latino',
  'White or Caucasian',
  'Other',
)

/** Saved in place of an answer. */
const SKIP = 'Skip'

/** An answer grants the consent to share it; skipping withdraws that consent. */
export function OnboardingEthnicity() {
  const consents = useConsentPosts({ goesOn: true })
  const stack = useStack()
  const { press, save, goForward, isWorking } = useAnswerStep()

  const answer = press(async (ethnicity: string) => {
    if (!(await save({ ethnicity }))) return
    const authorized = ethnicity !== SKIP
    await consents.post([{ policyName: 'sensitive_race_data', authorized }])
    analytics.track(authorized ? '[Onboarding] Submit Ethnicity' : '[Onboarding] Skip Ethnicity')
    await goForward()
  })

  useLayoutEffect(() => {
    stack.setOptions({ headerRight: () => <SkipButton onPress={() => answer(SKIP)} /> })
  }, [stack, answer])

  return (
    <ChoiceStep
      progress={0.53}
      title="What ethnicity best describes you?"
      choices={ETHNICITIES}
      smallPrint={<Disclaimer />}
      isWorking={isWorking}
      onNext={answer}
    />
  )
}

function SkipButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.skip}>
      <CustomText style={styles.skipText}>Skip</CustomText>
    </Touchable>
  )
}

function openPrivacyPolicy() {
  analytics.track('Open Privacy Policy')
  void openInApp(settings.privacyUrl, { barTintColor: INDIGO_BAR_TINT })
}

function Disclaimer() {
  return (
    <SmallPrint>
      {'By identifying your ethnicity, you agree to share your racial/ethnic data with Zuvi to share with '}
      <SmallPrintLink
        title="Participating Businesses"
        onPress={() => openOutside(settings.participatingBusinessesUrl)}
      />
      {" for market research and advertising. If you'd like to opt-out of this, please click 'Skip'.\n\n"}
      {'To learn more on how Zuvi collects/shares your data, see our '}
      <SmallPrintLink title="Privacy Policy" onPress={openPrivacyPolicy} />
    </SmallPrint>
  )
}

const styles = StyleSheet.create({
  skip: { paddingHorizontal: 10, paddingVertical: semanticSpacing.SPACER_2 },
  skipText: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_BRAND },
})
