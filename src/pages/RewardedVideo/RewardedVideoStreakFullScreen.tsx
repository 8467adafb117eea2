import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { CardButton } from '../../components/cards/CardButton'
import { ReadView } from '../../components/feedback/ReadView'
import { Group } from '../../components/layout/Group'
import { Page } from '../../components/layout/Page'
import { Section } from '../../components/layout/Section'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { useAppSelector } from '../../store/hooks'
import { getDailyStreak } from '../../store/video/videoOperations'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { AdTaskRow } from './components/AdTaskRow'
import { StreakPills } from './components/StreakPills'
import { DAILY_ADS } from './dailyAdRules'
import { useDailyAds, useIsStreakKnown, useRewardAmount } from './useDailyAds'

export function RewardedVideoStreakFullScreen() {
  const navigation = useNavigation()
  const { totalWatchedToday, canWatch, claimTitle, watch } = useDailyAds()
  const amount = useRewardAmount()
  const { totalEarnings, dailyStreak } = useAppSelector(({ video }) => video.streak.daily)
  const hasStoredStreak = useAppSelector(({ video }) => video.streakFetchedOn !== undefined)
  const isStreakKnown = useIsStreakKnown()

  const header = (
    <>
      <View style={styles.header}>
        <Disc name="pointer" size={48} />
        <View style={styles.fill}>
          <CustomText role="heading" style={styles.title}>
            Daily Ad Streak
          </CustomText>
          <CustomText style={styles.secondary}>Watch videos daily to earn more points</CustomText>
        </View>
        <CloseButton onPress={() => navigation.goBack()} />
      </View>
      <View style={sharedStyles.sectionDivider} />
    </>
  )
  return (
    <Page background="white" fade={200} header={header}>
      <Section title="Today's Tasks" spacing={4}>
        {DAILY_ADS.map((title, place) => (
          <AdTaskRow key={place} title={title} amount={amount} isDone={place < totalWatchedToday}>
            {canWatch && place === totalWatchedToday && <CardButton title={claimTitle} onPress={watch} />}
          </AdTaskRow>
        ))}
      </Section>
      <Section title="Your Progress">
        <View style={styles.totals}>
          <Total value={hasStoredStreak && totalEarnings} label="Points Earned" />
          <Total value={isStreakKnown && dailyStreak} label="Day Streak" />
        </View>
        <ReadView read={getDailyStreak} what="your streak" isCurrent={isStreakKnown}>
          <StreakPills extended reward={amount} totalWatchedToday={totalWatchedToday} />
        </ReadView>
      </Section>
    </Page>
  )
}

function Total({ value, label }: { value: number | false; label: string }) {
  return (
    <Group aria-label={label} style={styles.total}>
      <CustomText style={styles.figure}>{value === false ? '–' : value}</CustomText>
      <CustomText style={styles.secondary}>{label}</CustomText>
    </Group>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 16,
    paddingLeft: 20,
    paddingRight: 10,
  },
  title: { ...textStyles.HEADING_SM, color: colors.TEXT_PRIMARY },
  secondary: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY },
  totals: { flexDirection: 'row', gap: 12, marginBottom: 20 },
  total: {
    flex: 1,
    alignItems: 'center',
    padding: 16,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: colors.BG_SURFACE,
  },
  figure: { ...textStyles.HEADING_LG, color: theme.ZUVI_PURPLE },
})
