import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { PointsFigure } from '../../../components/cards/PointsFigure'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import {
  shownWeekBonus,
  useGamingWeeklyStreakExperiment,
} from '../../../hooks/experiments/useGamingWeeklyStreakExperiment'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { hasRead, isAskedFor } from '../../../store/pendingRequests/pendingRequestsRules'
import { pointsColumn } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { cardStyles } from '../components/cardStyles'
import { NextWeekBadge } from '../streak/NextWeekBadge'
import { GamingWeeklyCounter } from './GamingWeeklyCounter'

const TITLE = 'Weekly Gaming Streak'

export function GamingWeeklyCard() {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const { isGamingWeeklyStreakExperimentEnabled, experimentValue } = useGamingWeeklyStreakExperiment()
  const streak = useAppSelector((state) => state.offers.streaks.weekly)
  // While somebody reads the offers, or could not, the store's 0 does not mean "no streak".
  const isKnown = useAppSelector((state) => hasRead(state, getOffers) || !isAskedFor(state, getOffers))
  if (!isGamingWeeklyStreakExperimentEnabled) return null

  const { weekStreak, activeThisWeek } = streak
  const hasBegun = weekStreak > 0
  const bonus = shownWeekBonus(Math.max(weekStreak, 2), experimentValue)
  const openDetails = () => navigation.navigate('GamingWeeklyDetails')

  return (
    <Group aria-label={TITLE} style={styles.card}>
      <View style={styles.top}>
        <View style={bonus === undefined ? styles.inset : pointsColumn}>
          {isKnown && bonus !== undefined && <PointsFigure points={bonus} />}
        </View>
        <View style={styles.texts}>
          <CustomText numberOfLines={1} style={cardStyles.name}>
            {TITLE}
          </CustomText>
          <View style={styles.status}>
            {hasBegun && <NextWeekBadge {...streak} />}
            {hasBegun && !activeThisWeek && <CustomText style={styles.details}>Before Sun 11:59pm</CustomText>}
            {!hasBegun && <CustomText style={styles.details}>Complete goals multiple weeks in a row</CustomText>}
          </View>
        </View>
      </View>
      <View style={styles.body}>
        {isKnown && (
          <GamingWeeklyCounter streak={weekStreak} cohortValue={experimentValue} activeThisWeek={activeThisWeek} />
        )}
        <Touchable
          onPress={press('[GamingStreak] Gaming Weekly Streak Details Clicked', openDetails)}
          style={cardStyles.button}
        >
          <CustomText style={cardStyles.buttonText}>{isKnown && !hasBegun ? 'Start Streak' : 'View Streak'}</CustomText>
        </Touchable>
      </View>
    </Group>
  )
}

const styles = StyleSheet.create({
  card: { gap: 16, paddingVertical: 18, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
  top: { flexDirection: 'row', alignItems: 'center', paddingRight: 20 },
  inset: { width: 20 },
  body: { gap: 16, paddingHorizontal: 20 },
  texts: { flex: 1, gap: 2 },
  status: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6 },
  details: { ...theme.textStyles.BODY_SM, flexShrink: 1, color: theme.colors.TEXT_SECONDARY },
})
