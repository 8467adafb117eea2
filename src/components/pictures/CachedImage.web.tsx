import { View } from 'react-native'
import type { CachedImageProps } from './CachedImage'

/** A browser caches images itself, so the web build leaves the library out. */
export function CachedImage({ uri, contentFit = 'cover', blurRadius, fadeIn, style, onLoad }: CachedImageProps) {
  const filter = blurRadius ? `blur(${blurRadius}px)` : undefined
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {uri ? (
        <img
          key={uri}
          src={uri}
          alt=""
          draggable={false}
          style={{ position: 'absolute', width: '100%', height: '100%', objectFit: contentFit, filter }}
          onLoad={({ currentTarget }) => {
            if (fadeIn) currentTarget.animate({ opacity: [0, 1] }, fadeIn)
            onLoad()
          }}
          // In place of the browser's sign for a broken picture, the placeholder stays, as on a phone.
          onError={({ currentTarget }) => (currentTarget.hidden = true)}
        />
      ) : null}
    </View>
  )
}
