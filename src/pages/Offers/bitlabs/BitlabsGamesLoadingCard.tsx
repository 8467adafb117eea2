import { StyleSheet, View } from 'react-native'
import { TaskItemSkeleton } from '../../../components/cards/TaskItemSkeleton'
import { Shimmer } from '../../../components/feedback/Shimmer'
import { theme } from '../../../theme/theme'
import { BANNER_HEIGHT, cardStyles } from '../components/cardStyles'

export function BitlabsGamesLoadingCard({ length = 5, isBig }: { length?: number; isBig: boolean }) {
  const Skeleton = isBig ? BigSkeleton : TaskItemSkeleton
  return (
    <View role="progressbar" aria-label="Loading games" style={styles.list}>
      {Array.from({ length }, (_, index) => (
        <Skeleton key={index} />
      ))}
    </View>
  )
}

function BigSkeleton() {
  return (
    <View style={cardStyles.bigCard}>
      <View style={styles.banner} />
      <View style={[cardStyles.panel, cardStyles.panelOverBanner]}>
        <View style={styles.row}>
          <Shimmer width={48} height={48} />
          <View style={styles.lines}>
            <Shimmer height={14} />
            <Shimmer width="50%" height={14} />
          </View>
        </View>
        <Shimmer height={42} radius={theme.SMALL_BUTTON_RADIUS} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  lines: { flex: 1, gap: 8 },
  banner: { height: BANNER_HEIGHT, backgroundColor: 'rgb(166, 178, 190)' },
})
