/** The place in the app from which an offer was opened. The offer's tracking network learns it through the link. */
export const GameSource = {
  Demo: 'demo',
  FeaturedGameGamingTab: 'featuredgamegamingtab',
  FeaturedGameHomepage: 'featuredgamehomepage',
  Homepage: 'homepage',
  Offerwall: 'offerwall',
  ClaimFeed: 'claimfeedsuccess',
  Cashout: 'cashout',
  ActiveHomepage: 'activehomepage',
  ActiveOfferlist: 'activeofferlist',
  MyGames: 'mygames',
  HomeMyGames: 'homemygames',
  QuickGamingRewards: 'quickgamingrewards',
  ZuviGameOver: 'zuvigameover',
  PlaytimeDaily: 'playtimedailysuccess',
} as const
export type GameSource = (typeof GameSource)[keyof typeof GameSource]

/** Some callers pass a text of their own, such as "Home". Links and their event carry it in this form. */
export const normaliseSource = (source: string) => source.toLowerCase().replace(/\s/g, '')
