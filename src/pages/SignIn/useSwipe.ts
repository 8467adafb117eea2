/*
 * Turns sideways drags into slide changes and keeps an animated position in step with the story. A
 * touch is noted when it starts, claimed once its movement counts as a swipe, followed while it
 * moves, and settled on release or termination. The `touch` ref links these steps, and
 * `unlessSwiped` still reads it after the gesture has ended.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, type GestureResponderHandlers } from 'react-native'
import { inBrowser } from '../../utils/platform'
import { isSwipe, slidesSwiped } from './swipeRules'
import type { Story } from './useStory'

const MOVE_MS = 150

const moveTo = (position: Animated.Value, index: number) =>
  Animated.timing(position, { toValue: index, duration: MOVE_MS, useNativeDriver: !inBrowser }).start()

/** `position` follows the finger and the story: 1.5 is halfway from the second slide to the third. */
export function useSwipe({ index, show, hold }: Story, slideWidth: number) {
  const [position] = useState(() => new Animated.Value(index))
  useEffect(() => moveTo(position, index), [position, index])

  const touch = useRef({ x: 0, y: 0, time: 0, isSwipe: false })
  const travel = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) => ({
    dx: pageX - touch.current.x,
    dy: pageY - touch.current.y,
    ms: timestamp - touch.current.time,
  })

  // Calls `show` even when `by` is 0, because `hold` has stopped the timer and showing a slide
  // restarts it. The position is moved here as well, since the effect above does not run when the
  // index stays the same, as after a swipe beyond the last slide.
  function settle(by: number) {
    moveTo(position, index)
    show(index + by)
  }

  const swipeHandlers: GestureResponderHandlers = {
    onStartShouldSetResponderCapture({ nativeEvent: { pageX, pageY, timestamp } }) {
      touch.current = { x: pageX, y: pageY, time: timestamp, isSwipe: false }
      // Only notes the start. Claiming the touch here would keep taps from the children.
      return false
    },
    onMoveShouldSetResponderCapture: (event) => isSwipe(travel(event)),
    onResponderGrant() {
      touch.current.isSwipe = true
      hold()
    },
    // Dragging 100 to the left from slide 1 at a width of 400 gives 1 + 100 / 400 = 1.25.
    onResponderMove: (event) => position.setValue(index - travel(event).dx / slideWidth),
    onResponderRelease: (event) => settle(slidesSwiped(travel(event), slideWidth)),
    onResponderTerminate: () => settle(0),
  }

  // In a browser the end of a swipe with the mouse is a click too.
  const unlessSwiped = (step: () => void) => () => touch.current.isSwipe || step()
  return { position, swipeHandlers, unlessSwiped }
}
