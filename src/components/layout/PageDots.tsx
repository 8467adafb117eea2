import { StyleSheet, View } from 'react-native'
import { theme } from '../../theme/theme'

/** One dot for each slide of a carousel; the one at `index` stands out. */
export function PageDots({ count, index }: { count: number; index: number }) {
  if (count === 0) return null
  return (
    <View accessible role="img" aria-label={`Page ${index + 1} of ${count}`} style={styles.row}>
      {Array.from({ length: count }, (_, dot) => (
        <View key={dot} style={[styles.dot, dot !== index && styles.faint]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, marginHorizontal: 4, backgroundColor: theme.ZUVI_PURPLE },
  faint: { opacity: 0.2 },
})
