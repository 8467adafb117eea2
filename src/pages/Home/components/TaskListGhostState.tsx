import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSweep } from '../../../components/feedback/Sweeping'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { GhostState } from './GhostState'

const GROUPS = [{ cards: [150] }, { cards: [144, 84] }, { cards: [150] }, { cards: [150], titleShines: true }]

/** The skeleton that covers the home list while its sections load. */
export function TaskListGhostState({ visible = true }: { visible?: boolean }) {
  return visible && <Skeleton />
}

const Skeleton = memo(function Skeleton() {
  const sweep = useSweep(750)
  return (
    <View accessible role="progressbar" aria-label="Loading your feed" style={[StyleSheet.absoluteFill, styles.cover]}>
      {GROUPS.map(({ cards, titleShines = false }, group) => (
        <View key={group} style={styles.group}>
          <GhostState width={93} height={20} shimmer={titleShines} sharedAnimation={sweep} />
          {cards.map((height) => (
            <GhostState key={height} height={height} sharedAnimation={sweep} />
          ))}
        </View>
      ))}
    </View>
  )
})

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  cover: {
    zIndex: 1000,
    gap: 22,
    paddingHorizontal: SPACER_4,
    paddingTop: SPACER_3,
    overflow: 'hidden',
    backgroundColor: theme.PRIMARY_BACKGROUND_COLOR,
  },
  group: { gap: SPACER_3 },
})
