import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { theme } from '../../theme/theme'

/** How far a flow has come, from 0 to 1. */
export function ProgressBar({ progress }: { progress: number }) {
  const [filled] = useState(() => new Animated.Value(progress))
  useEffect(() => {
    Animated.timing(filled, { toValue: progress, duration: 300, useNativeDriver: false }).start()
  }, [filled, progress])

  const width = filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'], extrapolate: 'clamp' })
  return (
    <View
      role="progressbar"
      aria-label="Progress"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress * 100)}
      style={styles.track}
    >
      <Animated.View style={[styles.fill, { width }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { width: '100%', backgroundColor: 'white', borderWidth: 1, borderColor: theme.PRIMARY_BACKGROUND_COLOR },
  fill: { height: 4, backgroundColor: theme.ZUVI_BLUSH },
})
