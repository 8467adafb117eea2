import { Image } from 'expo-image'
import { useEffect, useRef } from 'react'
import type { ImageStyle, StyleProp } from 'react-native'
import { retryIn } from '../../api/serverContact'
import { os } from '../../utils/platform'
import { MINUTE, SECOND } from '../../utils/time'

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
export function CachedImage({ uri, fadeIn = 150, onLoad, ...rest }: CachedImageProps) {
  const image = useRef<Image>(null)
  const retries = useRef({ count: 0, cancel: () => {} })

  function stopRetries() {
    retries.current.cancel()
    retries.current.count = 0
  }
  useEffect(() => stopRetries, [uri])

  // An iPhone requests a picture once, also when the line was gone. Android repeats failed requests by itself.
  function retryOnIPhone() {
    if (os !== 'ios') return
    retries.current.cancel()
    const gap = Math.min(10 * 2 ** retries.current.count++ * SECOND, 5 * MINUTE)
    // Rejects if the view has gone meanwhile.
    retries.current.cancel = retryIn(gap, () => void image.current?.reloadAsync().catch(() => {}))
  }

  return (
    <Image
      ref={image}
      source={uri ? { uri } : null}
      transition={fadeIn}
      onError={retryOnIPhone}
      onLoad={() => {
        stopRetries()
        onLoad()
      }}
      {...rest}
    />
  )
}
