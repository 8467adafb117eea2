import { StyleSheet, View } from 'react-native'
import { Picture } from '../../components/pictures/Picture'
import { semanticRadius } from '../../theme/semanticRadius'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'

/** A drawing of a browser's window that shows Zuvi in its extension store. */
export function StoreWindow() {
  return (
    <View aria-hidden>
      <View style={styles.window}>
        <View style={styles.toolbar}>
          <View style={styles.dot} />
          <View style={styles.dot} />
          <View style={styles.dot} />
          <View style={styles.addressBar} />
        </View>
        <View style={styles.listing}>
          <Picture name="squareLogo" size={52} style={styles.logo} />
          <View style={styles.lines}>
            <View style={[styles.line, { width: '90%' }]} />
            <View style={[styles.line, { width: '55%' }]} />
          </View>
          <View style={styles.button} />
        </View>
        <View style={styles.preview} />
      </View>
      <Picture name="puzzle" size={72} tilt={-14} floats style={styles.puzzle} />
      <Picture name="pointer" size={64} tilt={-36} floats style={styles.pointer} />
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing
const { RADIUS_MEDIUM, RADIUS_LARGE, RADIUS_FULL } = semanticRadius
const { PURPLE_100, PURPLE_200, PURPLE_500 } = theme.colors

const styles = StyleSheet.create({
  window: {
    width: 280,
    overflow: 'hidden',
    borderRadius: RADIUS_LARGE,
    borderWidth: 1,
    borderColor: PURPLE_200,
    backgroundColor: 'white',
  },
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: 5, padding: 10, backgroundColor: PURPLE_200 },
  dot: { width: 8, height: 8, borderRadius: RADIUS_FULL, backgroundColor: PURPLE_500 },
  addressBar: { flex: 1, height: 14, marginLeft: SPACER_2, borderRadius: RADIUS_FULL, backgroundColor: 'white' },
  listing: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3, padding: SPACER_4 },
  logo: { overflow: 'hidden', borderRadius: RADIUS_MEDIUM },
  lines: { flex: 1, gap: SPACER_2 },
  line: { height: 9, borderRadius: RADIUS_FULL, backgroundColor: PURPLE_200 },
  button: { width: 64, height: 26, borderRadius: RADIUS_FULL, backgroundColor: theme.ZUVI_PURPLE },
  preview: { height: 68, margin: SPACER_4, marginTop: 0, borderRadius: RADIUS_MEDIUM, backgroundColor: PURPLE_100 },
  puzzle: { position: 'absolute', left: -18, bottom: -20 },
  pointer: { position: 'absolute', right: -2, top: 76 },
})
