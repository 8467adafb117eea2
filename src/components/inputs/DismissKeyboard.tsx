import type { ReactElement } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { inBrowser } from '../../utils/platform'

// Asked only when nothing inside wants the touch. It must decline: as the responder it would stop native scrolling.
function dismissAndDecline() {
  Keyboard.dismiss()
  return false
}

/** A touch that nothing inside takes puts the keyboard away. */
export function DismissKeyboard({ children }: { children: ReactElement }) {
  // A browser does this by itself, and would count a tap into a field as such a touch.
  if (inBrowser) return children
  return (
    <View style={styles.fill} onStartShouldSetResponder={dismissAndDecline}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
