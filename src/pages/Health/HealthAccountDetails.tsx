import { useCallback, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { IconButton } from '../../components/buttons/IconButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WeekList } from '../../components/lists/WeekList'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { PurpleText } from '../../components/text/PurpleText'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { usePaging } from '../../hooks/usePaging'
import { awaitRead } from '../../store/awaitRead'
import {
  APPLE_HEALTH,
  GOOGLE_FIT,
  isHealthConsentRefused,
  type PlatformProps,
} from '../../store/health/healthPlatforms'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { fillInMissingCalendarWeekStartDates, rewardedWeeks } from '../../utils/calendarWeeks'
import { weeklyText } from '../../utils/points'
import { FixSource, trackFix } from '../Connections/shared/repairs'

const REWARDS_PER_PAGE = 10

export const AppleHealthAccountDetails = () => <AccountDetails platform={APPLE_HEALTH} />
export const GoogleFitAccountDetails = () => <AccountDetails platform={GOOGLE_FIT} />

function AccountDetails({ platform }: PlatformProps) {
  const { type, name, eventFamily, accountType, picture, localFlag, getWeeklyRewards } = platform
  const stack = useStack()
  const press = useOnePress()
  const dispatch = useAppDispatch()
  const weeklyPoints = useAppSelector(platform.selectPromisedPoints)
  const isLocallyLinked = useAppSelector(({ health }) => health[localFlag])
  const isConsentRefused = useAppSelector(isHealthConsentRefused)
  const isSyncing = isLocallyLinked && !isConsentRefused

  const paging = usePaging(
    useCallback(
      (page, kind) => dispatch(awaitRead(getWeeklyRewards, { limit: REWARDS_PER_PAGE, page }, kind)),
      [dispatch, getWeeklyRewards],
    ),
    'last',
  )
  const weeks = useMemo(() => fillInMissingCalendarWeekStartDates(rewardedWeeks(paging.rows)), [paging.rows])

  function back() {
    analytics.track(`${eventFamily} Details page Back Click`)
    stack.goBack()
  }

  function askToUnlink() {
    analytics.track(`${eventFamily} Details page Delete Link Click`)
    stack.navigate(`${type}DeleteAccount`)
  }

  function relink() {
    trackFix(FixSource.HEALTH_PAGE, accountType)
    if (isConsentRefused) stack.navigate('HealthRewardsDataDividendsOptInPageOne')
    else stack.navigate(`${type}Error`, { optInFlow: false })
  }

  const unlinkButton = <IconButton name="trash-outline" label={`Unlink ${name}`} onPress={press(askToUnlink)} />

  return (
    <Page
      edges={['top']}
      scroll={false}
      header={<TitleBar onBack={back} right={unlinkButton} />}
      contentStyle={styles.page}
    >
      <View style={styles.top}>
        <PageIntro
          picture={<Disc name={picture} badge={isSyncing ? 'check' : 'error'} />}
          title={name}
          text={
            <CustomText>
              Open the Zuvi app weekly to automatically earn <PurpleText>{weeklyText(weeklyPoints)}</PurpleText>
            </CustomText>
          }
        />
        {!isSyncing && (
          <View style={styles.relink}>
            <FormButton isPrimary title={`Relink ${name}`} onPress={press(relink)} />
          </View>
        )}
      </View>
      <WeekList source="health" weeks={weeks} paging={paging} points={weeklyPoints} />
    </Page>
  )
}

const { SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: 0 },
  top: { paddingHorizontal: SPACER_5 },
  relink: { marginBottom: SPACER_4 },
})
