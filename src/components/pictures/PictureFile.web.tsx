// In a browser `Image` is three elements, which re-render during and after loading.
import { Asset } from 'expo-asset'
import type { PictureFileProps } from './PictureFile'

export function PictureFile({ file, width, height, blurRadius }: PictureFileProps) {
  const filter = blurRadius ? `blur(${blurRadius}px)` : undefined
  const style = { width, height, flexShrink: 0, objectFit: 'contain', pointerEvents: 'none', filter } as const
  return <img alt="" src={Asset.fromModule(file).uri} decoding="async" style={style} />
}
