import { createContext, useCallback, useContext, useEffect, useRef, useState, type PropsWithChildren } from 'react'
import { StyleSheet, View, type GestureResponderEvent } from 'react-native'
import { SECOND } from '../../utils/time'

const DOUBLE_TAP_MS = 300
/** How far the second tap may land from the first. */
const SLOP = 60
/** What appears later than this after a tap is not part of a double tap. Allows for a slow render. */
const TAP_EXPIRES_AFTER = 2 * SECOND

/** The position is in percent of the screen, because the simulated phone may be scaled. */
type Tap = { left: `${number}%`; top: `${number}%`; time: number }

const CatchSecondTap = createContext(() => {})

/** The function to call when new content appears under the finger. Every page calls it on coming to the front. */
export const useCatchSecondTap = () => useContext(CatchSecondTap)

/** Covers the place of the last tap for a moment, so that the second tap of a double tap presses nothing unread. */
export function SecondTapGuard({ children }: PropsWithChildren) {
  const screen = useRef<View>(null)
  const lastTap = useRef<Tap>(undefined)
  const [covered, setCovered] = useState<Tap>()

  function noteTap({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
    const { x, y, width, height } = screen.current!.getBoundingClientRect()
    lastTap.current = {
      left: `${(100 * (pageX - x)) / width}%`,
      top: `${(100 * (pageY - y)) / height}%`,
      time: Date.now(),
    }
    return false
  }

  const catchSecondTap = useCallback(() => {
    const tap = lastTap.current
    // A copy, so that the timer starts again.
    if (tap && Date.now() - tap.time < TAP_EXPIRES_AFTER) setCovered({ ...tap })
  }, [])

  useEffect(() => {
    if (!covered) return
    const timer = setTimeout(setCovered, DOUBLE_TAP_MS, undefined)
    return () => clearTimeout(timer)
  }, [covered])

  return (
    <View ref={screen} style={styles.screen} onStartShouldSetResponderCapture={noteTap}>
      <CatchSecondTap value={catchSecondTap}>{children}</CatchSecondTap>
      {covered && (
        <View style={[StyleSheet.absoluteFill, styles.clip]}>
          <View collapsable={false} style={[styles.cover, { left: covered.left, top: covered.top }]} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // In a browser, a double click on the cover would select all the text of the page.
  clip: { overflow: 'hidden', pointerEvents: 'box-none', userSelect: 'none' },
  cover: { position: 'absolute', width: 2 * SLOP, height: 2 * SLOP, marginLeft: -SLOP, marginTop: -SLOP },
})
