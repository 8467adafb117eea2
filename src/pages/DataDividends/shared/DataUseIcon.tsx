import { StyleSheet, View } from 'react-native'
import { Picture } from '../../../components/pictures/Picture'
import { theme } from '../../../theme/theme'
import type { DataUse } from '../explainerText'

const PICTURES = { research: 'chart', ads: 'megaphone' } as const

export function DataUseIcon({ use, isOff }: { use: DataUse; isOff?: boolean }) {
  return (
    <View style={styles.icon}>
      <Picture name={PICTURES[use]} size={32} style={isOff && styles.off} />
      {isOff && <View style={styles.stroke} />}
    </View>
  )
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.35 },
  stroke: {
    position: 'absolute',
    width: 38,
    height: 2,
    borderRadius: 1,
    backgroundColor: theme.colors.ICON_SECONDARY,
    transform: [{ rotate: '45deg' }],
  },
})
