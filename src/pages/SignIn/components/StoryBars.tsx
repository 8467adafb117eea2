import { Animated, StyleSheet, View } from 'react-native'
import { theme } from '../../../theme/theme'
import type { Story } from '../useStory'

const GAP = 5

/** One bar for each slide: full behind the present one, empty ahead of it. */
export function StoryBars({ story: { count, index, progress }, width }: { story: Story; width: number }) {
  const barWidth = width / count - GAP
  const running = progress.interpolate({ inputRange: [0, 1], outputRange: [-barWidth, 0] })
  return (
    <View
      accessible
      role="progressbar"
      aria-label="Slide"
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={index + 1}
      style={[styles.row, { width }]}
    >
      {Array.from({ length: count }, (_, bar) => (
        <View key={bar} style={[styles.track, { width: barWidth }]}>
          {bar < index && <View style={styles.fill} />}
          {bar === index && <Animated.View style={[styles.fill, { transform: [{ translateX: running }] }]} />}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  track: { height: 4, borderRadius: 4, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.1)' },
  fill: { flex: 1, borderRadius: 4, backgroundColor: theme.ZUVI_PURPLE },
})
