import { cloneElement, useState, type ReactElement } from 'react'
import { StyleSheet, View, type ScrollViewProps } from 'react-native'
import { Gradient } from '../gradients/Gradient'

type Scrolls = Pick<ScrollViewProps, 'onLayout' | 'onContentSizeChange' | 'onScroll' | 'scrollEventThrottle'>

/** No more than this out of sight is only the content's padding. */
const SLACK = 20
const SHADOW = ['#1D004F00', '#1D004F1A'] as const
const TOP = { x: 0.5, y: 0 }
const BOTTOM = { x: 0.5, y: 1 }

function followEdges(onChange: (hasMoreAbove: boolean, hasMoreBelow: boolean) => void) {
  const measures = { view: 0, content: 0, offset: 0 }
  return (change: Partial<typeof measures>) => {
    // On a covered page everything measures 0, and a list that renders just then loses its place.
    if (change.view === 0 || change.content === 0) return
    const { view, content, offset } = Object.assign(measures, change)
    onChange(offset > SLACK, view > 0 && content - offset - view > SLACK)
  }
}

type Props = {
  /** Casts one over the upper edge too: for a page whose background shows through its header. */
  atTop?: boolean
  children: ReactElement<Scrolls>
}

/** Casts a soft shadow over the lower edge of the scroll view or list inside it while more content follows. */
export function ScrollEdge({ atTop, children }: Props) {
  const [hasMoreAbove, setMoreAbove] = useState(false)
  const [hasMoreBelow, setMoreBelow] = useState(false)
  const [update] = useState(() =>
    followEdges((above, below) => {
      setMoreAbove(above)
      setMoreBelow(below)
    }),
  )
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
      {atTop && hasMoreAbove && (
        <Gradient aria-hidden colors={SHADOW} start={BOTTOM} end={TOP} style={[styles.shadow, styles.top]} />
      )}
      {hasMoreBelow && (
        <Gradient aria-hidden testID="more-below" colors={SHADOW} end={BOTTOM} style={[styles.shadow, styles.bottom]} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shadow: { position: 'absolute', left: 0, right: 0, height: 14, pointerEvents: 'none' },
  top: { top: 0 },
  bottom: { bottom: 0 },
})
