import { Image } from 'react-native'

export type PictureFileProps = { file: number; width?: number; height?: number; blurRadius?: number }

export function PictureFile({ file, width, height, blurRadius }: PictureFileProps) {
  return <Image source={file} resizeMode="contain" blurRadius={blurRadius} style={{ width, height }} />
}
