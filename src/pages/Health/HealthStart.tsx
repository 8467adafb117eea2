import { StyleSheet, useWindowDimensions } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { BenefitRow } from '../../components/cards/BenefitRow'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { useStack } from '../../hooks/navigation'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { readIfUnread } from '../../store/awaitRead'
import { getHealthSources } from '../../store/health/healthOperations'
import { APPLE_HEALTH, GOOGLE_FIT, type PlatformProps } from '../../store/health/healthPlatforms'
import { FIRST_LINK_POINTS } from '../../store/health/healthRules'
import { paysLinkBonus } from '../../store/health/linkHealth'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { amountText } from '../../utils/points'

export const AppleHealthStart = () => <Start platform={APPLE_HEALTH} />
export const GoogleFitStart = () => <Start platform={GOOGLE_FIT} />

function Start({ platform }: PlatformProps) {
  const { type, name, eventFamily, exampleMetrics } = platform
  const stack = useStack()
  const store = useAppStore()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const isShortScreen = useWindowDimensions().height < 740
  const weeklyPoints = useAppSelector(platform.selectPromisedPoints)
  useLoad(getHealthSources)
  const firstTimeLink = useAppSelector((state) => paysLinkBonus(state, type))
  const hasAnonymousResearch = useAppSelector((state) => state.policyAuthorization.anonymous_research)

  async function begin() {
    analytics.trackWithProperties(`${eventFamily} Health Start page Continue clicked`, { hasAnonymousResearch })
    const next = hasAnonymousResearch ? (`${type}Instructions` as const) : 'HealthRewardsDataDividendsOptInPageOne'
    await dispatch(readIfUnread(getHealthSources))
    stack.navigate(next, { firstTimeLink: paysLinkBonus(store.getState(), type) })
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
      header={<TitleBar onClose={close} />}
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
      <BenefitRow icon="🔗" text={`Connect ${name}${firstTimeLink ? `, get [${FIRST_LINK_POINTS} pts]` : ''}`} />
      <BenefitRow icon="👞" text={`Open Zuvi to automatically sync metrics like ${exampleMetrics}`} />
      <BenefitRow icon="💰" text={`Earn [${amountText(weeklyPoints)}] every week!`} />
    </Page>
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
})
