import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { Animated } from 'react-native'
import { inBrowser } from '../../utils/platform'
import { SECOND } from '../../utils/time'

const SLIDE_DURATION = 5 * SECOND

export type Story = ReturnType<typeof useStory>

/** Slides that move on by themselves, and stay at the last one. */
export function useStory(count: number) {
  // A new object each time, so that showing the same slide again restarts its timer.
  const [showing, setShowing] = useState({ index: 0 })
  const [hasReachedEnd, setReachedEnd] = useState(false)
  const [progress] = useState(() => new Animated.Value(0))
  const { index } = showing
  const last = count - 1

  function show(wanted: number) {
    setShowing({ index: Math.max(0, Math.min(last, wanted)) })
    if (wanted >= last) setReachedEnd(true)
  }

  const forward = () => (index < last ? show(index + 1) : progress.setValue(1))

  const onTimeUp = useEffectEvent(forward)
  useLayoutEffect(() => {
    progress.setValue(0)
    const timer = Animated.timing(progress, { toValue: 1, duration: SLIDE_DURATION, useNativeDriver: !inBrowser })
    timer.start(({ finished }) => finished && onTimeUp())
    return () => timer.stop()
  }, [showing, progress])

  return {
    count,
    index,
    /** How much of the present slide's time has passed, from 0 to 1. */
    progress,
    hasReachedEnd,
    show,
    forward,
    back: () => show(index - 1),
    /** Pauses the timer until a slide is shown again. */
    hold: () => progress.stopAnimation(),
  }
}
