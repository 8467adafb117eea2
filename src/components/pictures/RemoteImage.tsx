import { useState } from 'react'
import type { DimensionValue } from 'react-native'
import { theme } from '../../theme/theme'
import { CachedImage, type CachedImageProps } from './CachedImage'

type Props = Pick<CachedImageProps, 'contentFit' | 'blurRadius' | 'fadeIn' | 'style'> & {
  uri: string | null | undefined
  width: DimensionValue
  height: DimensionValue
  radius?: number
}

/** A remote image, which the text beside it describes. A pale placeholder shows while it loads or if it fails. */
export function RemoteImage({ uri, width, height, radius = 0, style, ...rest }: Props) {
  const [loadedUri, setLoadedUri] = useState<Props['uri']>()
  const backgroundColor = uri && uri === loadedUri ? undefined : theme.colors.PURPLE_100
  return (
    <CachedImage
      uri={uri}
      onLoad={() => setLoadedUri(uri)}
      {...rest}
      style={[{ width, height, borderRadius: radius, backgroundColor }, style]}
    />
  )
}
