import { Image } from 'react-native'

export type PictureFileProps = { file: number; width?: number; height?: number }

export function PictureFile({ file, width, height }: PictureFileProps) {
  return <Image source={file} resizeMode="contain" style={{ width, height }} />
}
