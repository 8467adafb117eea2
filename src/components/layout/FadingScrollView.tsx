import { useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { BottomFade } from '../gradients/BottomFade'

type Props = Omit<ScrollViewProps, 'onLayout' | 'onScroll' | 'onContentSizeChange'> & { groundColor?: string }

/** No more than this out of sight is only the content's padding. */
const SLACK = 20

/** Its content fades out at the lower edge while more lies below. */
export function FadingScrollView({ groundColor, ...rest }: Props) {
  const measures = useRef({ view: 0, content: 0, offset: 0 })
  const [hasMoreBelow, setMoreBelow] = useState(false)

  function update(change: Partial<typeof measures.current>) {
    const { view, content, offset } = Object.assign(measures.current, change)
    setMoreBelow(view > 0 && content - offset - view > SLACK)
  }

  return (
    <BottomFade isOn={hasMoreBelow} groundColor={groundColor}>
      <ScrollView
        {...rest}
        scrollEventThrottle={32}
        onLayout={({ nativeEvent }) => update({ view: nativeEvent.layout.height })}
        onContentSizeChange={(_, content) => update({ content })}
        onScroll={({ nativeEvent }) => update({ offset: nativeEvent.contentOffset.y })}
      />
    </BottomFade>
  )
}
