import { StyleSheet, useWindowDimensions } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { PhoneScene } from '../../components/pictures/PhoneScene'
import { CustomText } from '../../components/text/CustomText'
import { SmallPrint, SmallPrintLink } from '../../components/text/SmallPrint'
import { closeFlow, toFirst, useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { openInApp } from '../../native/openInApp'
import { APPLE_HEALTH, GOOGLE_FIT, type PlatformProps } from '../../store/health/healthPlatforms'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { useHealthLink } from './useHealthLink'

export const AppleHealthInstructions = () => <Instructions platform={APPLE_HEALTH} />
export const GoogleFitInstructions = () => <Instructions platform={GOOGLE_FIT} />

function Instructions({ platform }: PlatformProps) {
  const { type, name, eventFamily, instruction, accessPrompt } = platform
  const stack = useStack()
  const press = useOnePress()
  const pressPolicy = useOnePress()
  const isShortScreen = useWindowDimensions().height < 740
  const { firstTimeLink } = useParams<`${typeof type}Instructions`>()
  const { link, isLinking } = useHealthLink(platform)

  function connect() {
    analytics.track(`${eventFamily} Instructions page Connect clicked`)
    return link({
      firstTimeLink,
      onLinked: () => stack.navigate(`${type}RewardsSuccess`, { firstTimeLink }),
      onNoAccess: () => stack.navigate(`${type}Error`, { optInFlow: true }),
    })
  }

  function back() {
    analytics.track(`${eventFamily} Instructions page back button clicked`)
    // A deep link can open this page without the start page below it.
    if (stack.getState().index === 0) closeFlow(stack)
    else toFirst(stack)
  }

  function openPrivacyPolicy() {
    analytics.track(`${eventFamily} Instructions page Open Privacy Policy`)
    return openInApp(settings.privacyUrl)
  }

  return (
    <Page
      fade={150}
      header={<TitleBar title="HEALTH REWARDS" onBack={back} />}
      contentStyle={styles.content}
      smallPrint={
        <>
          <SmallPrint style={styles.disclaimer}>
            <CustomText>
              By connecting your health data, you agree to Zuvi's collection, use, and processing of health information
              for research and analytics purposes. We may also share this information with{' '}
              <CustomText style={styles.italic}>Participating Businesses</CustomText>. You can opt out of the future use
              or sharing of this data at any time.
            </CustomText>
          </SmallPrint>
          <SmallPrint style={styles.disclaimer}>
            <CustomText>
              To learn more on how Zuvi collects/shares your data, see our{' '}
              <SmallPrintLink title="Privacy Policy." onPress={pressPolicy(openPrivacyPolicy)} />
            </CustomText>
          </SmallPrint>
        </>
      }
      footer={<FormButton isPrimary title="Connect" loading={isLinking} onPress={press(connect)} />}
    >
      <CustomText role="heading" style={styles.title}>
        Connect {name}
      </CustomText>
      <CustomText style={styles.instruction}>{instruction}</CustomText>
      <PhoneScene {...accessPrompt} height={isShortScreen ? 230 : 320} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', paddingTop: 0 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  instruction: {
    ...theme.textStyles.BODY_LG,
    marginTop: semanticSpacing.SPACER_1,
    marginBottom: semanticSpacing.SPACER_5,
    color: theme.colors.TEXT_SECONDARY,
  },
  disclaimer: { fontSize: 11, textAlign: 'left' },
  italic: { fontFamily: theme.FONT_FAMILY_ITALIC },
})
