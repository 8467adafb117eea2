import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import logo from '../../assets/ChatGPT/ChatGPT.png'
import { FormButton } from '../../components/buttons/FormButton'
import { LinkIntroduction } from '../../components/layout/LinkIntroduction'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { SmallPrint } from '../../components/text/SmallPrint'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useIsAwaited } from '../../hooks/useIsAwaited'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { weeklyText } from '../../utils/points'
import { SharingTerms } from './components/SharingTerms'
import { maySignIn } from './linkFlowRules'
import { useLinkFlow } from './useLinkFlow'

const SIGN_IN = 'Sign In With ChatGPT'
const NO_EXTRA_CONSENT = 'noExtraConsent'

export function ChatGPTLinkHowItWorks() {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const { linked, isLinking, bonusLabel, weekly, link } = useLinkFlow()
  const perWeek = `[${weeklyText(weekly)}]`
  const isLoading = useIsAwaited(getLinkedChatGPTAccounts)
  const skipsConsentPage = useExperiment('CHATGPT_LINK').cohortName === NO_EXTRA_CONSENT
  const hasButton = maySignIn(linked)

  const start = press('[ChatGPT] How It Works CTA Clicked', () => {
    if (skipsConsentPage) {
      analytics.track('[ChatGPT] Direct Link (noExtraConsent)')
      return link({ cohort: NO_EXTRA_CONSENT })
    }
    analytics.track('[ChatGPT] Navigate to Consent Screen')
    navigation.navigate('ChatGPTLinkConsent')
  })

  // The authorisation does not scroll away: pressing the button is the consent.
  const signIn = (
    <>
      {skipsConsentPage && (
        <SmallPrint>
          <CustomText>
            By hitting <PurpleText>{SIGN_IN}</PurpleText> you authorize Zuvi to collect and use your full ChatGPT
            conversations, <SharingTerms url={settings.privacyPolicyUrl} />, You may opt out of collection at any time
            by unlinking your account.
          </CustomText>
        </SmallPrint>
      )}
      <View style={isLinking && styles.dimmed}>
        <FormButton
          isPrimary
          icon="lock-closed"
          title={isLinking ? 'Connecting...' : SIGN_IN}
          disabled={isLinking}
          // Not the promise: a spinner would take the place of "Connecting...".
          onPress={() => void start()}
        />
      </View>
    </>
  )
  const limit = (
    <View style={styles.limit}>
      <CustomText style={styles.limitText}>You've reached the maximum number of ChatGPT accounts (3). 🎉</CustomText>
    </View>
  )

  return (
    <LinkIntroduction
      closeEvent="[ChatGPT] How It Works Closed"
      picture={<Picture source={logo} size={80} />}
      title="Get Rewarded for ChatGPT"
      description={
        bonusLabel
          ? `Earn ${bonusLabel} for connecting and ${perWeek} for sharing.`
          : `Earn ${perWeek} for sharing your ChatGPT data.`
      }
      benefits={[
        bonusLabel ? `Get ${bonusLabel} to connect your\nChatGPT data` : 'Connect your ChatGPT data',
        'Open Zuvi to automatically sync\nyour data (no action needed!)',
        `Earn ${perWeek} for sharing`,
      ]}
      isLoading={isLoading}
      footer={hasButton ? signIn : limit}
    />
  )
}

const styles = StyleSheet.create({
  dimmed: { opacity: 0.6 },
  limit: {
    padding: semanticSpacing.SPACER_4,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_SUBTLE,
  },
  limitText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
