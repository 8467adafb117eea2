import { useEffect, useImperativeHandle, useMemo, useRef, useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { Easing, useReducedMotion } from 'react-native-reanimated'
import { Carousel as Slides, type CarouselPanGesture, type CarouselRef } from 'react-native-reanimated-carousel'
import { useWhileInFront } from '../../hooks/useWhileInFront'
import { Touchable } from '../buttons/Touchable'

export type CarouselHandle = { next: () => void; prev: () => void }

type Props<Item> = {
  ref?: Ref<CarouselHandle>
  data: Item[]
  renderItem: (item: Item, index: number) => ReactNode
  width: number
  height: number
  /** Less than `width` makes the neighbouring slides visible at both sides. Each keeps its own touch area. */
  slideWidth?: number
  loop?: boolean
  /** The autoplay interval in milliseconds. Nothing moves by itself under "reduce motion" or another page. */
  autoplayEvery?: number
  /** Checked before each autoplay move; the move is skipped while it returns true. */
  holdsStill?: () => boolean
  /** How long one move takes, in milliseconds. */
  duration?: number
  /** Renders the neighbours `offset` points closer, at `adjacentScale` of their size. */
  parallax?: { offset: number; adjacentScale: number }
  /** Makes every slide a button. A swipe does not press it. */
  press?: { label: (item: Item) => string; onPress: (item: Item, index: number) => void }
  /** Called with the slide that it has snapped to. */
  onSnapToItem?: (index: number) => void
  /** The position during a move: 1.5 is halfway from the second slide to the third. */
  onProgressChange?: (progress: number) => void
}

/** Slides that snap, one to a swipe. For free scrolling use a horizontal `ScrollView`. */
export function Carousel<Item>({
  ref,
  data,
  renderItem,
  width,
  height,
  slideWidth = width,
  loop = false,
  autoplayEvery,
  holdsStill,
  duration = 300,
  parallax,
  press,
  onSnapToItem,
  onProgressChange,
}: Props<Item>) {
  const slides = useRef<CarouselRef>(null)
  const isSwiped = useRef(false)
  const [current, setCurrent] = useState(0)

  // Calling the library's `next` twice during one move may advance only one slide, so the target index is tracked here.
  const target = useRef(0)
  function step(by: number) {
    const index = loop ? (target.current + by + data.length) % data.length : target.current + by
    if (!(index >= 0 && index < data.length)) return
    target.current = index
    slides.current?.scrollTo({ index, animated: true })
  }
  useImperativeHandle(ref, () => ({ next: () => step(1), prev: () => step(-1) }))

  const isCalm = useReducedMotion()
  const whileInFront = useWhileInFront()
  // Counted from the end of the previous move.
  useEffect(() => {
    if (!autoplayEvery || isCalm) return
    const moveOn = () => isSwiped.current || holdsStill?.() || slides.current?.next()
    return whileInFront(() => {
      const timer = setInterval(moveOn, autoplayEvery - duration)
      return () => clearInterval(timer)
    })
  }, [autoplayEvery, isCalm, duration, holdsStill, current, whileInFront])

  function rest(index: number) {
    isSwiped.current = false
    target.current = index
    setCurrent(index)
    onSnapToItem?.(index)
  }

  const renderSlide = ({ item, index }: { item: Item; index: number }) =>
    press ? (
      <Touchable
        aria-label={press.label(item)}
        activeOpacity={0.9}
        onPress={() => isSwiped.current || press.onPress(item, index)}
        style={styles.slide}
      >
        {renderItem(item, index)}
      </Touchable>
    ) : (
      <View aria-hidden={index !== current} style={styles.slide}>
        {renderItem(item, index)}
      </View>
    )

  const animation = useMemo(() => ({ type: 'timing' as const, duration, easing: Easing.out(Easing.cubic) }), [duration])
  return (
    <Slides
      ref={slides}
      data={data}
      renderItem={renderSlide}
      style={{ width, height }}
      contentContainerStyle={slideWidth < width && [styles.peeking, { width: slideWidth }]}
      itemSize={slideWidth}
      renderWindowSize={3}
      loop={loop}
      animation={animation}
      layout={parallax && { type: 'parallax', scale: 1, ...parallax }}
      onConfigurePanGesture={leaveScrollingToThePage}
      onScrollStart={() => (isSwiped.current = true)}
      onSnapToItem={rest}
      onProgressChange={onProgressChange}
    />
  )
}

function leaveScrollingToThePage(gesture: CarouselPanGesture) {
  gesture.activeOffsetX([-10, 10])
  gesture.config.touchAction = 'pan-y'
}

const styles = StyleSheet.create({ slide: { flex: 1 }, peeking: { marginHorizontal: 'auto', overflow: 'visible' } })
