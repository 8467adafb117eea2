import { useAppSelector } from '../store/hooks'
import { BANNED_FEATURES, type BannedFeature } from '../utils/bannedFeatures'

const OFFER_WALLS = [
  BANNED_FEATURES.Adjoe,
  BANNED_FEATURES.Besitos,
  BANNED_FEATURES.Revu,
  BANNED_FEATURES.Adgem,
  BANNED_FEATURES.NativeOffers,
]

const useAnyBanned = (features: BannedFeature[]) =>
  useAppSelector(({ auth }) => features.some((feature) => auth.currentUser.bannedFeatures?.includes(feature)))

/** Whether the server has barred the user from a feature. */
export const useBannedFeature = (feature: BannedFeature) => useAnyBanned([feature])

/** A user banned from one offer wall is banned from all of them. */
export const useOfferWallBannedForUser = () => useAnyBanned(OFFER_WALLS)
