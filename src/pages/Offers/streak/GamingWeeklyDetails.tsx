import { StyleSheet, View } from 'react-native'
import type { WeeklyGamingStreak } from '../../../api/records/offers'
import { ReadView } from '../../../components/feedback/ReadView'
import { Group } from '../../../components/layout/Group'
import { Page } from '../../../components/layout/Page'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import {
  shownWeekBonus,
  useGamingWeeklyStreakExperiment,
} from '../../../hooks/experiments/useGamingWeeklyStreakExperiment'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { isPlayingGame } from '../../../store/offers/offersRules'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { ListTitleBar } from '../components/ListTitleBar'
import { GameSource } from '../shared/gameSource'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { TextList } from '../shared/TextList'
import { NextWeekBadge } from './NextWeekBadge'
import { detailsWeeks } from './streakRules'
import { WeekCircle } from './WeekCircle'

const REQUIREMENTS = [
  'Complete a goal in any game installed through Zuvi',
  'Includes goals in Recommended Games, Zuvi DedudIred and Zuvi RarozUrud',
]

const EXCLUSIONS = [
  'Solely installing a game does not count – you must complete a goal',
  'Daily App Usage Rewards are excluded',
]

export function GamingWeeklyDetails() {
  const streak = useAppSelector((state) => state.offers.streaks.weekly)
  const isPlaying = useAppSelector(isPlayingGame)

  const header = (
    <>
      <ListTitleBar picture="bolt" title="Gaming Streaks" />
      <CustomText style={styles.intro}>
        Complete goals multiple weeks in a row to get bonuses. Any game counts!
      </CustomText>
      <View style={sharedStyles.sectionDivider} />
    </>
  )

  return (
    <Page header={header} fade={100}>
      <ReadView read={getOffers} what="your streak">
        <Section title="Streaks Progress">
          <Weeks streak={streak} />
        </Section>
        <Section
          title={streak.weekStreak === 0 ? 'New Games to Start Streak' : 'New Games to Hit Streak'}
          hideWhenEmpty
        >
          <NativeOffersTaskItem type="games" maxItemCap={2} source={GameSource.HomeMyGames} />
        </Section>
        {isPlaying && (
          <Section title="Active Games to Hit Streak">
            <NativeOffersTaskItem type="games" myGames showAll source={GameSource.MyGames} />
          </Section>
        )}
      </ReadView>
      <Section title="Requirements">
        <TextList lines={REQUIREMENTS} textStyle={styles.rule} />
      </Section>
      <Section title="Exclusions">
        <TextList lines={EXCLUSIONS} textStyle={styles.rule} />
      </Section>
    </Page>
  )
}

function Weeks({ streak }: { streak: WeeklyGamingStreak }) {
  const { experimentValue } = useGamingWeeklyStreakExperiment()
  return (
    <Group role="list" style={styles.weeks}>
      {detailsWeeks(streak).map((week) => {
        const bonus = shownWeekBonus(week, experimentValue)
        return (
          <View key={week} role="listitem" style={styles.week}>
            <WeekCircle week={week} {...streak} />
            <CustomText style={styles.weekName}>Week {week}</CustomText>
            {week === streak.weekStreak + 1 && <NextWeekBadge {...streak} />}
            {bonus !== undefined && <CustomText style={styles.bonus}>{bonus} pts</CustomText>}
          </View>
        )
      })}
    </Group>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  intro: { ...textStyles.BODY_MD, paddingHorizontal: 20, paddingBottom: 16, color: colors.TEXT_SECONDARY },
  weeks: { gap: 12, padding: 16, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
  week: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  weekName: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_PRIMARY },
  bonus: { ...textStyles.BODY_MD_STRONG, marginLeft: 'auto', color: colors.TEXT_BRAND },
  rule: { ...textStyles.BODY_SM, color: theme.DARK_GREY },
})
