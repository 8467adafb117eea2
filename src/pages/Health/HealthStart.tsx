import { type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Emoji } from '../../components/icons/Emoji'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { FIRST_LINK_POINTS, isFirstLink } from '../../store/health/healthRules'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { APPLE_HEALTH, GOOGLE_FIT, type PlatformProps } from './healthPlatforms'

export const AppleHealthStart = () => <Start platform={APPLE_HEALTH} />
export const GoogleFitStart = () => <Start platform={GOOGLE_FIT} />

function Start({ platform }: PlatformProps) {
  const { type, name, eventFamily, exampleMetrics } = platform
  const stack = useStack()
  const press = useOnePress()
  const isShortScreen = useWindowDimensions().height < 740
  const weeklyPoints = useAppSelector(platform.selectWeeklyPoints)
  const firstTimeLink = useAppSelector((state) => isFirstLink(state.health.sources, type))
  const hasAnonymousResearch = useAppSelector((state) => state.policyAuthorization.anonymous_research)

  function begin() {
    analytics.trackWithProperties(`${eventFamily} Health Start page Continue clicked`, { hasAnonymousResearch })
    const next = hasAnonymousResearch ? (`${type}Instructions` as const) : 'HealthRewardsDataDividendsOptInPageOne'
    stack.navigate(next, { firstTimeLink })
  }

  function postpone() {
    analytics.track(`${eventFamily} Health Start page do this later clicked`)
    // Unlike the close button, this also closes the pages that led here.
    stack.popToTop()
  }

  function close() {
    analytics.track(`${eventFamily} Close Health Start page`)
    stack.goBack()
  }

  return (
    <Page
      header={<TitleBar onClose={press(close)} />}
      contentStyle={styles.content}
      footer={
        <>
          <FormButton isPrimary title="Continue" onPress={press(begin)} />
          <FormButton title="I'll Do This Later" onPress={press(postpone)} />
        </>
      }
    >
      <Disc name="Hearts" size={isShortScreen ? 72 : 140} style={styles.picture} />
      <CustomText role="heading" style={styles.title}>
        Earn health rewards, automatically
      </CustomText>
      <Benefit emoji="link">
        <CustomText>
          Connect {name}, get <PurpleText>{FIRST_LINK_POINTS} pts</PurpleText>
        </CustomText>
      </Benefit>
      <Benefit emoji="shoe">
        <CustomText>Open Zuvi to automatically sync metrics like {exampleMetrics}</CustomText>
      </Benefit>
      <Benefit emoji="moneybag">
        <CustomText>
          Earn <PurpleText>{weeklyPoints} pts</PurpleText> every week!
        </CustomText>
      </Benefit>
    </Page>
  )
}

function Benefit({ emoji, children }: { emoji: string; children: ReactNode }) {
  return (
    <View style={styles.benefit}>
      <Disc size={40}>
        <Emoji aria-hidden name={emoji} size={20} />
      </Disc>
      <CustomText style={styles.message}>{children}</CustomText>
    </View>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  content: { justifyContent: 'center', gap: SPACER_3, paddingTop: 0 },
  picture: { alignSelf: 'center' },
  title: {
    ...theme.textStyles.HEADING_MD,
    marginBottom: SPACER_2,
    color: theme.colors.TEXT_PRIMARY,
    textAlign: 'center',
  },
  benefit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    padding: SPACER_3,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  message: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
