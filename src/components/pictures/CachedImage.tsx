import { Image } from 'expo-image'
import type { ImageStyle, StyleProp } from 'react-native'

export type CachedImageProps = {
  uri: string | null | undefined
  contentFit?: 'cover' | 'contain'
  blurRadius?: number
  /** In milliseconds. */
  fadeIn?: number
  style?: StyleProp<ImageStyle>
  onLoad: () => void
}

/** The implementation behind `RemoteImage`. Pages should use that instead. */
export function CachedImage({ uri, fadeIn = 150, ...rest }: CachedImageProps) {
  return <Image source={uri ? { uri } : null} transition={fadeIn} {...rest} />
}
