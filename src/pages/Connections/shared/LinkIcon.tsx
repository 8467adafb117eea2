import { isValidElement, type ReactElement } from 'react'
import { Image, View } from 'react-native'
import { getImageScale, type LinkImage } from './imageScales'

/** An element is rendered as it is. Without an image the space stays empty. */
export type LinkIconSource = LinkImage | ReactElement | undefined

type Props = { icon: LinkIconSource; size?: number; scale?: number }

/** The icon of a linked source. */
export function LinkIcon({ icon, size = 40, scale }: Props) {
  if (isValidElement(icon)) return icon
  const box = { width: size, height: size }
  return (
    <View aria-hidden style={[box, { transform: [{ scale: scale || getImageScale(icon) }] }]}>
      {!!icon && <Image source={icon} resizeMode="contain" style={box} />}
    </View>
  )
}
