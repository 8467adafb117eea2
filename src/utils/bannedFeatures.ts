/** What the server can bar a user from, through the user's `bannedFeatures`. */
export const BANNED_FEATURES = {
  TapResearch: 'TapResearch',
  Bitlabs: 'Bitlabs',
  Adjoe: 'Adjoe',
  Adgem: 'Adgem',
  Revu: 'Revu',
  MyChips: 'MyChips',
  Besitos: 'Besitos',
  Revlum: 'Revlum',
  Lootably: 'Lootably',
  Torox: 'Torox',
  Levelplay: 'Levelplay',
  Wave: 'Wave',
  NativeOffers: 'NativeOffers',
} as const

export type BannedFeature = keyof typeof BANNED_FEATURES
