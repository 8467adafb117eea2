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

/** The implementation behind `RemoteImage`. Pages should use that instead. */
export function CachedImage({ uri, label, ...rest }: CachedImageProps) {
  return <Image source={uri ? { uri } : null} accessibilityLabel={label} transition={150} {...rest} />
}
