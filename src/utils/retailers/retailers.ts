// A retailer is named everywhere by its key: "amazon", "sams_club", "door_dash".

const ON_OFFER = [
  'amazon',
  'walmart',
  'target',
  'starbucks',
  'kroger',
  'door_dash',
  'sams_club',
  'costco',
  'instacart',
  'publix',
  'chewy',
  'ubereats',
  'shoprite',
  'wegmans',
  'sephora',
  'ulta',
  'grubhub',
  'shipt',
  'seamless',
] as const

/**
 * The retailers on offer, in the order in which they are listed and processed. To offer another one, add it here: the
 * compiler then asks for its row below, its logo (drawn by `scripts/pictures/shops.mjs`) and its pages on the web.
 */
export const RETAILER_ORDER: readonly string[] = ON_OFFER

/** A table with an entry for each retailer on offer, and for any others. */
export type ForRetailers<Value> = Record<(typeof ON_OFFER)[number], Value> & Partial<Record<string, Value>>

type Retailer = { name: string; microblinkId: number | undefined; roverId?: number }

/** Every retailer that the app knows, and its ids at the receipt partners that serve it. */
export const RETAILERS: ForRetailers<Retailer> = {
  amazon: { name: 'Amazon', microblinkId: 100001, roverId: 200087 },
  walmart: { name: 'Walmart', microblinkId: 11, roverId: 101 },
  walgreens: { name: 'Walgreens', microblinkId: 10, roverId: 501 },
  kroger: { name: 'Kroger', microblinkId: 6, roverId: 556183 },
  target: { name: 'Target', microblinkId: 1, roverId: 105 },
  publix: { name: 'Publix', microblinkId: 7 },
  bestbuy: { name: 'BestBuy', microblinkId: 177 },
  ubereats: { name: 'Uber Eats', microblinkId: 9137, roverId: 505 },
  starbucks: { name: 'Starbucks', microblinkId: 6677, roverId: 10 },
  instacart: { name: 'Instacart', microblinkId: 8652, roverId: 348636 },
  dollargeneral: { name: 'Dollar General', microblinkId: 4 },
  costco: { name: 'Costco', microblinkId: 2, roverId: 2499 },
  dollar_tree: { name: 'Dollar Tree', microblinkId: 5 },
  food_lion: { name: 'Food Lion', microblinkId: 142 },
  heb: { name: 'HEB', microblinkId: 44 },
  home_depot: { name: 'Home Depot', microblinkId: 15 },
  kohls: { name: 'Kohls', microblinkId: 5929 },
  lowes: { name: 'Lowes', microblinkId: 16 },
  sams_club: { name: "Sam's Club", microblinkId: 9 },
  taco_bell: { name: 'Taco Bell', microblinkId: 8598 },
  cvs: { name: 'CVS', microblinkId: 3, roverId: 502 },
  chewy: { name: 'Chewy', microblinkId: 9947 },
  family_dollar: { name: 'Family Dollar', microblinkId: 165 },
  door_dash: { name: 'Door Dash', microblinkId: 10241, roverId: 504 },
  hyvee: { name: 'Hyvee', microblinkId: 56 },
  wegmans: { name: 'Wegmans', microblinkId: 52 },
  giant_eagle: { name: 'Giant Eagle', microblinkId: 144 },
  shoprite: { name: 'ShopRite', microblinkId: 22 },
  rite_aid: { name: 'Rite Aid', microblinkId: 143 },
  macys: { name: 'Macys', microblinkId: 6802 },
  bjs_wholesale: { name: 'BJs Wholesale', microblinkId: 45 },
  staples: { name: 'Staples', microblinkId: 12 },
  nike: { name: 'Nike', microblinkId: 8712 },
  sephora: { name: 'Sephora', microblinkId: 171 },
  dicks_sporting_goods: { name: 'Dicks Sporting Goods', microblinkId: 6162 },
  bed_bath_and_beyond: { name: 'Bed Bath and Beyond', microblinkId: 6074 },
  shipt: { name: 'Shipt', microblinkId: 9016 },
  seamless: { name: 'Seamless', microblinkId: 10068 },
  grubhub: { name: 'Grubhub', microblinkId: 10208 },
  drizly: { name: 'Drizly', microblinkId: 10934 },
  ulta: { name: 'Ulta', microblinkId: 8662 },
  postmates: { name: 'Postmates', microblinkId: undefined },
  tj_maxx: { name: 'TJ Maxx', microblinkId: 5921 },
  dominos_pizza: { name: 'Dominos Pizza', microblinkId: 8366 },
  shein: { name: 'SHEIN', microblinkId: 12882 },
  aliexpress: { name: 'AliExpress', microblinkId: 12849 },
  albertsons: { name: 'Albertsons', microblinkId: 20 },
  walmart_ca: { name: 'Walmart Canada', microblinkId: 5849 },
  staples_ca: { name: 'Staples Canada', microblinkId: 6127 },
  meijer: { name: 'Meijer', microblinkId: 19 },
  marshalls: { name: 'Marshalls', microblinkId: 5917 },
}

/** Known by name only. */
const WITHOUT_RECORD = ['walmart_ca', 'staples_ca', 'meijer', 'marshalls']

/** The retailers that have a record from the start. */
export const RETAILER_ARRAY: readonly string[] = Object.keys(RETAILERS).filter((key) => !WITHOUT_RECORD.includes(key))

/** The retailers whose first link pays a bonus. */
export const REWARDED_RETAILERS: readonly string[] = ['amazon', 'walmart', 'target', 'costco', 'sams_club', 'kroger']

export const RETAILER_NAME: Partial<Record<string, string>> = Object.fromEntries(
  Object.entries(RETAILERS).map(([key, retailer]) => [key, retailer?.name]),
)

export const retailerNameOf = (retailer: string) => RETAILER_NAME[retailer] ?? retailer
