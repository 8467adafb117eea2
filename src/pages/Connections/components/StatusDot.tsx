import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

/** A dot in a white ring, on the lower right corner of its parent. */
export function StatusDot({ color, style }: { color: string; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.ring, style]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  ring: { position: 'absolute', right: 3, bottom: 3, padding: 3, borderRadius: 8, backgroundColor: 'white' },
  dot: { width: 10, height: 10, borderRadius: 5 },
})
