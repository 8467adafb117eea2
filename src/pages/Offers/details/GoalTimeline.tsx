import { StyleSheet, View } from 'react-native'
import type { NativeOffer, NativeOfferGoal } from '../../../api/records/offers'
import { Icon } from '../../../components/icons/Icon'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { useNow } from '../../../hooks/useNow'
import { theme } from '../../../theme/theme'
import { cardStyles } from '../components/cardStyles'
import { pts } from '../offerTexts'
import { goalPayout, goalStatus } from './goalRules'

/** The offer's goals of one type, in the server's order. */
export function GoalTimeline({ offer, type }: { offer: NativeOffer; type: NativeOfferGoal['type'] }) {
  useNow((now) => offer.goals.map((goal) => goalStatus(goal, offer, now)).join())
  const goals = offer.goals
    .filter((goal) => goal.type === type)
    .map((goal): Goal => {
      const { points, usual } = goalPayout(goal) ?? {}
      return {
        name: goal.displayName,
        completed: goal.completed,
        status: goalStatus(goal, offer),
        points: points ? pts(points) : undefined,
        usual: usual ? pts(usual) : undefined,
      }
    })
  return <GoalList goals={goals} />
}

/** `usual` is the amount without the boost. */
type Goal = { name: string; completed?: boolean; status?: string; points?: string; usual?: string }

export function GoalList({ goals }: { goals: Goal[] }) {
  if (goals.length === 0) return null
  return (
    <Group role="list" style={styles.card}>
      {goals.map((goal, index) => (
        <GoalRow key={index} goal={goal} isLast={index === goals.length - 1} />
      ))}
    </Group>
  )
}

function GoalRow({ goal, isLast }: { goal: Goal; isLast: boolean }) {
  const { status, points, usual } = goal
  return (
    <View role="listitem" style={styles.row}>
      <View style={styles.track}>
        <View style={[styles.marker, goal.completed && styles.done]}>
          {goal.completed && <Icon name="checkmark" size={11} color="white" />}
        </View>
        {!isLast && <View style={[styles.line, goal.completed && styles.done]} />}
      </View>
      <View style={[styles.texts, !isLast && styles.aboveNext]}>
        <CustomText style={styles.name}>{goal.name}</CustomText>
        {!!status && <CustomText style={styles.status}>{status}</CustomText>}
      </View>
      <View style={styles.payout}>
        {!!points && <CustomText style={[styles.points, !!usual && styles.boosted]}>{points}</CustomText>}
        {!!usual && <CustomText style={[styles.points, cardStyles.struck]}>{usual}</CustomText>}
      </View>
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  card: { padding: 16, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
  row: { flexDirection: 'row', gap: 10 },
  track: { alignItems: 'center' },
  marker: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 2,
    borderColor: colors.GRAY_200,
  },
  line: { flex: 1, width: 2, backgroundColor: colors.GRAY_200 },
  done: { borderColor: theme.ZUVI_PURPLE, backgroundColor: theme.ZUVI_PURPLE },
  texts: { flex: 1, gap: 2 },
  aboveNext: { minHeight: 44, paddingBottom: 12 },
  name: { ...textStyles.BODY_SM, color: colors.TEXT_PRIMARY },
  status: { ...textStyles.BODY_XS, color: colors.TEXT_SECONDARY },
  payout: { minWidth: 80, alignItems: 'flex-end' },
  points: { ...textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE },
  boosted: { color: '#7E3EE8' },
})
