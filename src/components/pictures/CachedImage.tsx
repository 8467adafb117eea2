import { Image } from 'expo-image'
import type { ImageStyle, StyleProp } from 'react-native'

export type CachedImageProps = {
  uri: string | null | undefined
  label: string
  contentFit?: 'cover' | 'contain'
  blurRadius?: number
  style?: StyleProp<ImageStyle>
  onLoad: () => void
  onError?: () => void
}

/** What `RemoteImage` draws with. Pages take that one. */
export function CachedImage({ uri, label, ...rest }: CachedImageProps) {
  return <Image source={uri ? { uri } : null} accessibilityLabel={label} transition={150} {...rest} />
}
