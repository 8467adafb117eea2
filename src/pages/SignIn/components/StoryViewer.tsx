import { useDeferredValue, type ReactNode } from 'react'
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import type { Story } from '../useStory'
import { useSwipe } from '../useSwipe'
import { StoryBars } from './StoryBars'

const NEIGHBOUR_SCALE = 0.9

type Props = { story: Story; renderSlide: (index: number) => ReactNode }

/**
 * A story's bars and slides. A tap on the left half steps back, one on the right half forward, and it can be swiped.
 * Not the shared `Carousel`: the first screen would have to wait for that library.
 */
export function StoryViewer({ story, renderSlide }: Props) {
  const screen = useWindowDimensions()
  const width = screen.width * 0.9
  const { position, swipeHandlers, unlessSwiped } = useSwipe(story, screen.width)

  const placeOf = (index: number) => {
    const between = (outputRange: number[]) =>
      position.interpolate({ inputRange: [index - 1, index, index + 1], outputRange, extrapolate: 'clamp' })
    const translateX = between([screen.width, 0, -screen.width])
    return { transform: [{ translateX }, { scale: between([NEIGHBOUR_SCALE, 1, NEIGHBOUR_SCALE]) }] }
  }
  // The present slide shows first. Its neighbours, which only a swipe brings into view, follow.
  const middle = useDeferredValue<number | null>(story.index, null)
  const drawn = Array.from({ length: story.count }, (_, index) => index).filter(
    (index) => index === story.index || (middle !== null && Math.abs(index - middle) <= 1),
  )

  return (
    <View {...swipeHandlers} style={styles.viewer}>
      <View style={styles.halves}>
        <Pressable role="button" aria-label="Previous slide" onPress={unlessSwiped(story.back)} style={styles.half} />
        <Pressable role="button" aria-label="Next slide" onPress={unlessSwiped(story.forward)} style={styles.half} />
      </View>
      <View style={styles.content}>
        <StoryBars story={story} width={width} />
        <View style={{ width, height: screen.height * 0.7, flexShrink: 1 }}>
          {drawn.map((index) => (
            <Animated.View
              key={index}
              aria-hidden={index !== story.index}
              style={[StyleSheet.absoluteFill, placeOf(index)]}
            >
              {renderSlide(index)}
            </Animated.View>
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  viewer: { flex: 1, overflow: 'hidden', userSelect: 'none' },
  halves: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, flexDirection: 'row' },
  half: { flex: 1 },
  content: {
    flex: 1,
    alignItems: 'center',
    gap: semanticSpacing.SPACER_5,
    paddingTop: semanticSpacing.SPACER_3,
    pointerEvents: 'none',
  },
})
