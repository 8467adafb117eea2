import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View, type ScrollViewProps } from 'react-native'
import { theme } from '../../theme/theme'
import { BottomFade } from '../gradients/BottomFade'
import { Icon } from '../icons/Icon'

type Props = Omit<ScrollViewProps, 'onLayout' | 'onScroll' | 'onContentSizeChange'> & { groundColor?: string }

/** No more than this out of sight is only the content's padding. */
const SLACK = 20

/** Its content fades out at the lower edge while there is more to scroll to. */
export function FadingScrollView({ groundColor, ...rest }: Props) {
  const measures = useRef({ view: 0, content: 0, offset: 0 })
  const [hasMoreBelow, setMoreBelow] = useState(false)

  function update(change: Partial<typeof measures.current>) {
    const { view, content, offset } = Object.assign(measures.current, change)
    setMoreBelow(view > 0 && content - offset - view > SLACK)
  }

  return (
    <View style={styles.fill}>
      <BottomFade isOn={hasMoreBelow} groundColor={groundColor}>
        <ScrollView
          {...rest}
          scrollEventThrottle={32}
          onLayout={({ nativeEvent }) => update({ view: nativeEvent.layout.height })}
          onContentSizeChange={(_, content) => update({ content })}
          onScroll={({ nativeEvent }) => update({ offset: nativeEvent.contentOffset.y })}
        />
      </BottomFade>
      {/* Where the edge falls between two rows, there is nothing to fade. */}
      {hasMoreBelow && (
        <View aria-hidden testID="more-below" style={styles.sign}>
          <Icon name="chevron-down" size={16} color={theme.colors.ICON_SECONDARY} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  sign: { position: 'absolute', bottom: 0, alignSelf: 'center', pointerEvents: 'none' },
})
