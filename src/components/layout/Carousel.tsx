import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { Easing, useReducedMotion } from 'react-native-reanimated'
import { Carousel as Slides, type CarouselPanGesture, type CarouselRef } from 'react-native-reanimated-carousel'
import { useWhileInFront } from '../../hooks/useWhileInFront'
import { Touchable } from '../buttons/Touchable'

export type CarouselHandle = { next: () => void }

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
  /** Makes every slide a button. A swipe does not press it. */
  press?: { label: (item: Item) => string; onPress: (item: Item, index: number) => void }
  /** Called with the slide that it has snapped to. */
  onSnapToItem?: (index: number) => void
}

const MOVE = { type: 'timing', duration: 300, easing: Easing.out(Easing.cubic) } as const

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
  press,
  onSnapToItem,
}: Props<Item>) {
  const slides = useRef<CarouselRef>(null)
  const isSwiped = useRef(false)
  const [current, setCurrent] = useState(0)

  // Calling the library's `next` twice during one move may advance only one slide, so the target index is tracked here.
  const target = useRef(0)
  function next() {
    const index = loop ? (target.current + 1) % data.length : target.current + 1
    if (!(index < data.length)) return
    target.current = index
    slides.current?.scrollTo({ index, animated: true })
  }
  useImperativeHandle(ref, () => ({ next }))

  const isCalm = useReducedMotion()
  const whileInFront = useWhileInFront()
  // Counted from the end of the previous move.
  useEffect(() => {
    if (!autoplayEvery || isCalm) return
    const moveOn = () => isSwiped.current || holdsStill?.() || slides.current?.next()
    return whileInFront(() => {
      const timer = setInterval(moveOn, autoplayEvery - MOVE.duration)
      return () => clearInterval(timer)
    })
  }, [autoplayEvery, isCalm, holdsStill, current, whileInFront])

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
      animation={MOVE}
      onConfigurePanGesture={leaveScrollingToThePage}
      onScrollStart={() => (isSwiped.current = true)}
      onSnapToItem={rest}
    />
  )
}

function leaveScrollingToThePage(gesture: CarouselPanGesture) {
  gesture.activeOffsetX([-10, 10])
  gesture.config.touchAction = 'pan-y'
}

const styles = StyleSheet.create({ slide: { flex: 1 }, peeking: { marginHorizontal: 'auto', overflow: 'visible' } })
