// In a browser `Image` is three elements, which re-render during and after loading.
import { Asset } from 'expo-asset'
import type { PictureFileProps } from './PictureFile'

export function PictureFile({ file, width, height }: PictureFileProps) {
  const style = { width, height, flexShrink: 0, objectFit: 'contain', pointerEvents: 'none' } as const
  return <img alt="" src={Asset.fromModule(file).uri} decoding="async" style={style} />
}
