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
 * compiler and the tests then ask for its entries in the other tables.
 */
export const RETAILER_ORDER: readonly string[] = ON_OFFER

type OnOffer = (typeof ON_OFFER)[number]

/** A table with an entry for each retailer on offer, and for any others. */
export type ForRetailers<Value> = Record<OnOffer, Value> & Partial<Record<string, Value>>
/** The same, by upper-case key. */
export type ForUpperCaseRetailers<Value> = Record<Uppercase<OnOffer>, Value> & Partial<Record<string, Value>>

/** The retailers whose first link pays a bonus. */
export const REWARDED_RETAILERS: readonly string[] = ['amazon', 'walmart', 'target', 'costco', 'sams_club', 'kroger']

/** The retailers that have a record from the start. */
export const RETAILER_ARRAY: readonly string[] = [
  'amazon',
  'walmart',
  'walgreens',
  'kroger',
  'target',
  'publix',
  'bestbuy',
  'ubereats',
  'starbucks',
  'instacart',
  'dollargeneral',
  'costco',
  'dollar_tree',
  'food_lion',
  'heb',
  'home_depot',
  'kohls',
  'lowes',
  'sams_club',
  'taco_bell',
  'cvs',
  'chewy',
  'family_dollar',
  'door_dash',
  'hyvee',
  'wegmans',
  'giant_eagle',
  'shoprite',
  'rite_aid',
  'macys',
  'bjs_wholesale',
  'staples',
  'nike',
  'sephora',
  'dicks_sporting_goods',
  'bed_bath_and_beyond',
  'shipt',
  'seamless',
  'grubhub',
  'drizly',
  'ulta',
  'postmates',
  'tj_maxx',
  'dominos_pizza',
  'shein',
  'aliexpress',
  'albertsons',
]

export const RETAILER_NAME: ForRetailers<string> = {
  amazon: 'Amazon',
  walmart: 'Walmart',
  walgreens: 'Walgreens',
  kroger: 'Kroger',
  target: 'Target',
  publix: 'Publix',
  wegmans: 'Wegmans',
  bestbuy: 'BestBuy',
  ubereats: 'Uber Eats',
  chewy: 'Chewy',
  dollargeneral: 'Dollar General',
  starbucks: 'Starbucks',
  instacart: 'Instacart',
  walmart_ca: 'Walmart Canada',
  staples_ca: 'Staples Canada',
  seamless: 'Seamless',
  drizly: 'Drizly',
  costco: 'Costco',
  shipt: 'Shipt',
  cvs: 'CVS',
  home_depot: 'Home Depot',
  lowes: 'Lowes',
  meijer: 'Meijer',
  shoprite: 'ShopRite',
  sephora: 'Sephora',
  kohls: 'Kohls',
  staples: 'Staples',
  macys: 'Macys',
  grubhub: 'Grubhub',
  dollar_tree: 'Dollar Tree',
  sams_club: "Sam's Club",
  food_lion: 'Food Lion',
  family_dollar: 'Family Dollar',
  dominos_pizza: 'Dominos Pizza',
  taco_bell: 'Taco Bell',
  door_dash: 'Door Dash',
  heb: 'HEB',
  bjs_wholesale: 'BJs Wholesale',
  hyvee: 'Hyvee',
  rite_aid: 'Rite Aid',
  giant_eagle: 'Giant Eagle',
  marshalls: 'Marshalls',
  tj_maxx: 'TJ Maxx',
  bed_bath_and_beyond: 'Bed Bath and Beyond',
  dicks_sporting_goods: 'Dicks Sporting Goods',
  nike: 'Nike',
  ulta: 'Ulta',
  postmates: 'Postmates',
  shein: 'SHEIN',
  aliexpress: 'AliExpress',
  albertsons: 'Albertsons',
}

export const retailerNameOf = (retailer: string) => RETAILER_NAME[retailer] ?? retailer
