import { useEffect, useRef } from 'react'
import { AccessibilityInfo, StyleSheet, View, type ViewProps } from 'react-native'
import { os } from '../../utils/platform'

export type DialogProps = Pick<ViewProps, 'children' | 'aria-label'> & { onClose: () => void }

/** By then the sheet has come to rest. */
const OPEN_AFTER = 400

/** The frame of a sheet's content. It leads a phone's screen reader to the sheet's name. */
export function Dialog({ children, 'aria-label': label }: DialogProps) {
  const name = useRef<View>(null)
  useEffect(() => {
    // TalkBack ignores the event that VoiceOver follows.
    const event = os === 'ios' ? 'focus' : 'viewHoverEnter'
    const timer = setTimeout(() => {
      if (name.current) AccessibilityInfo.sendAccessibilityEvent(name.current, event)
    }, OPEN_AFTER)
    return () => clearTimeout(timer)
  }, [])

  return (
    <View role="dialog" style={styles.fills}>
      <View ref={name} accessible aria-label={label} style={styles.name} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  fills: { flex: 1 },
  name: { position: 'absolute', top: 0, left: 0, right: 0, height: 1 },
})
