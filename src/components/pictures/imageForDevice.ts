import { PixelRatio } from 'react-native'
import { config } from '../../api/config'
import type { ImageUrlSet } from '../../api/records/offers'
import type { IconSet } from '../../api/records/pictures'

/** The address that fits this screen's pixel ratio. It does not fall back to another size. */
export function getImageUrlForDevice(set: IconSet | ImageUrlSet): string
export function getImageUrlForDevice(set: IconSet | ImageUrlSet | undefined): string | undefined
export function getImageUrlForDevice(set: IconSet | ImageUrlSet | undefined) {
  const ratio = PixelRatio.get()
  const size = ratio <= 1 ? '' : ratio <= 2 ? '_2x' : '_3x'
  const addresses: Partial<IconSet & ImageUrlSet> = set ?? {}
  return addresses[`icon${size}`] ?? addresses[`image${size}`]
}

/** A picture of our image host, by its path without the ending. */
export function hostedPicture(path: string) {
  const stem = `${config.ASSET_BASE_URL}${path}`
  return getImageUrlForDevice({ icon: `${stem}.png`, icon_2x: `${stem}@2x.png`, icon_3x: `${stem}@3x.png` })
}
