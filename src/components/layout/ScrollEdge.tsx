import { cloneElement, useState, type ReactElement } from 'react'
import { StyleSheet, View, type ScrollViewProps } from 'react-native'
import { theme } from '../../theme/theme'
import { GradientFader } from '../gradients/GradientFader'

type Scrolls = Pick<ScrollViewProps, 'onLayout' | 'onContentSizeChange' | 'onScroll' | 'scrollEventThrottle'>

/** No more than this out of sight is only the content's padding. */
const SLACK = 20
const BOTTOM = { x: 0.5, y: 1 }

function followEnd(endsWithScroll: boolean, onChange: (hasMoreBelow: boolean) => void) {
  const measures = { view: 0, content: 0, offset: 0 }
  let hasEnded = false
  return (change: Partial<typeof measures>) => {
    // On a covered page everything measures 0, and a list that renders just then loses its place.
    if (change.view === 0 || change.content === 0) return
    const { view, content, offset } = Object.assign(measures, change)
    hasEnded ||= endsWithScroll && offset > 0
    onChange(!hasEnded && view > 0 && content - offset - view > SLACK)
  }
}

type Props = {
  /** The height of the fade. With 0 there is none. */
  fade: number
  /** The page's background, as "#RRGGBB". */
  color?: string
  /** The first scroll ends the fade for good. */
  endsWithScroll?: boolean
  children: ReactElement<Scrolls>
}

/** Fades out the lower edge of the scroll view or list inside it while more content follows. */
export function ScrollEdge({ fade, color = theme.PRIMARY_BACKGROUND_COLOR, endsWithScroll = false, children }: Props) {
  const [hasMoreBelow, setMoreBelow] = useState(false)
  const [update] = useState(() => followEnd(endsWithScroll, setMoreBelow))
  // From 17 on, Android drops events that come too early, and with them often the last one: where the scroll ended.
  const { onLayout, onContentSizeChange, onScroll, scrollEventThrottle = 16 } = children.props

  // Slow at first, so that a button under its upper half does not look disabled.
  const colors = [`${color}00`, `${color}33`, color] as const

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
      {fade > 0 && hasMoreBelow && (
        <GradientFader testID="more-below" height={fade} colors={colors} gradientEnd={BOTTOM} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
