import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { MarkedText } from '../../components/text/MarkedText'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { weeklyText } from '../../utils/points'
import { ConsentCard } from './components/ConsentCard'
import { SharingTerms } from './components/SharingTerms'
import { trackSignInEvents } from './signInEvents'
import { useLinkFlow } from './useLinkFlow'

const COLLECTION = 'Zuvi will collect my full ChatGPT conversations.'

/** Three consents, which only enable the button: they are not stored. */
export function ChatGPTLinkConsent() {
  const navigation = useNavigation()
  const { linked, isLinking, incentive, bonusLabel, weekly, link } = useLinkFlow()
  const [ticks, setTicks] = useState([false, false, false])
  const hasAgreed = ticks.every(Boolean)
  useEffect(() => trackSignInEvents(), [])

  // Two guards: the user must be able to leave while the sign-in is not responding.
  const back = useTrackedPress()('[ChatGPT] Consent Screen Closed', () => navigation.goBack())
  const agree = useTrackedPress()('[ChatGPT] Consent Given', () => {
    analytics.trackWithProperties('[ChatGPT] Start Account Linking', { incentive, existingAccountCount: linked.length })
    return link()
  })

  const tick = (card: number) => ({
    isChecked: ticks[card],
    onPress: () => setTicks((before) => before.map((isChecked, index) => (index === card ? !isChecked : isChecked))),
  })
  const perWeek = `[${weeklyText(weekly, 'Weekly points')}]`
  const subtitle = bonusLabel
    ? `${bonusLabel} for connecting ChatGPT and ${perWeek} when connected.`
    : `${perWeek} for connecting ChatGPT and sharing your data.`

  return (
    <Page
      header={<TitleBar onBack={back} />}
      contentStyle={styles.content}
      footer={
        <FormButton
          isPrimary
          title={isLinking ? 'Connecting...' : 'Agree & Continue'}
          disabled={!hasAgreed || isLinking}
          // Not the promise: a spinner would take the place of "Connecting...".
          onPress={() => void agree()}
        />
      }
    >
      <CustomText role="heading" style={styles.title}>
        Confirm to Earn
      </CustomText>
      <CustomText style={styles.subtitle}>
        <MarkedText text={subtitle} />
      </CustomText>
      <ConsentCard label={COLLECTION} text={COLLECTION} {...tick(0)} />
      <ConsentCard
        label="Consent to data usage and sharing with participating businesses"
        text={
          <CustomText>
            Zuvi will use my ChatGPT conversations, <SharingTerms url={settings.webAppPrivacyUrl} />. This includes use
            as part of Zuvi's Data Dividends program.
          </CustomText>
        }
        {...tick(1)}
      />
      <ConsentCard
        label="Acknowledge opt-out terms for ChatGPT data collection"
        text="I can opt-out of Zuvi's collection of my ChatGPT conversations on a go-forward basis by unlinking my account from Zuvi."
        {...tick(2)}
      />
    </Page>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingTop: 0, gap: SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  subtitle: { ...theme.textStyles.BODY_LG, marginBottom: SPACER_2, color: theme.colors.TEXT_SECONDARY },
})
