import { Asset } from 'expo-asset'
import { PICTURES } from '../../../components/pictures/pictures'
import { ImageCache } from '../../../native/ImageCache'
import type { Suit } from './deck'

const { Hearts, Diamonds, Clubs, Spades, CardBack } = PICTURES
const SUIT_IMAGES = { hearts: Hearts, diamonds: Diamonds, clubs: Clubs, spades: Spades }

export const getSuitImage = (suit: Suit) => SUIT_IMAGES[suit]

let areCached = false

export async function preloadCardImages() {
  if (areCached) return
  const files = [...Object.values(SUIT_IMAGES), CardBack]
  await Promise.all(files.map((file) => ImageCache.prefetch(Asset.fromModule(file).uri)))
  areCached = true
}
