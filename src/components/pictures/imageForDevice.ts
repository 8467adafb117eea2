import { PixelRatio } from 'react-native'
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
