import { cloneElement, useState, type ReactElement } from 'react'
import { StyleSheet, View, type ScrollViewProps } from 'react-native'
import { Gradient } from '../gradients/Gradient'

type Scrolls = Pick<ScrollViewProps, 'onLayout' | 'onContentSizeChange' | 'onScroll' | 'scrollEventThrottle'>

/** No more than this out of sight is only the content's padding. */
const SLACK = 20
const SHADOW = ['#1D004F00', '#1D004F1A'] as const

function followEdge(onChange: (hasMoreBelow: boolean) => void) {
  const measures = { view: 0, content: 0, offset: 0 }
  return (change: Partial<typeof measures>) => {
    // On a covered page everything measures 0, and a list that renders just then loses its place.
    if (change.view === 0 || change.content === 0) return
    const { view, content, offset } = Object.assign(measures, change)
    onChange(view > 0 && content - offset - view > SLACK)
  }
}

/** Casts a soft shadow over the lower edge of the scroll view or list inside it while more content follows. */
export function ScrollEdge({ children }: { children: ReactElement<Scrolls> }) {
  const [hasMoreBelow, setMoreBelow] = useState(false)
  const [update] = useState(() => followEdge(setMoreBelow))
  const { onLayout, onContentSizeChange, onScroll, scrollEventThrottle = 32 } = children.props

  return (
    <View style={styles.fill}>
      {cloneElement(children, {
        scrollEventThrottle,
        onLayout(event) {
          onLayout?.(event)
          update({ view: event.nativeEvent.layout.height })
        },
        onContentSizeChange(width, height) {
          onContentSizeChange?.(width, height)
          update({ content: height })
        },
        onScroll(event) {
          onScroll?.(event)
          update({ offset: event.nativeEvent.contentOffset.y })
        },
      })}
      {hasMoreBelow && (
        <Gradient aria-hidden testID="more-below" colors={SHADOW} end={{ x: 0.5, y: 1 }} style={styles.shadow} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shadow: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 14, pointerEvents: 'none' },
})
