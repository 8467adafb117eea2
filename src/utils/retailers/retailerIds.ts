// What the two receipt partners call a retailer.
import type { ForUpperCaseRetailers } from './retailers'

/** Microblink's ids, by upper-case retailer key. */
export const retailerIdMap: ForUpperCaseRetailers<number> = {
  AMAZON: 100001,
  WALMART_CA: 5849,
  STAPLES_CA: 6127,
  SEAMLESS: 10068,
  DRIZLY: 10934,
  TARGET: 1,
  COSTCO: 2,
  KROGER: 6,
  PUBLIX: 7,
  WALGREENS: 10,
  WALMART: 11,
  WEGMANS: 52,
  INSTACART: 8652,
  STARBUCKS: 6677,
  SHIPT: 9016,
  CVS: 3,
  HOME_DEPOT: 15,
  LOWES: 16,
  MEIJER: 19,
  SHOPRITE: 22,
  SEPHORA: 171,
  BESTBUY: 177,
  KOHLS: 5929,
  CHEWY: 9947,
  STAPLES: 12,
  MACYS: 6802,
  GRUBHUB: 10208,
  DOLLARGENERAL: 4,
  DOLLAR_TREE: 5,
  SAMS_CLUB: 9,
  FOOD_LION: 142,
  FAMILY_DOLLAR: 165,
  DOMINOS_PIZZA: 8366,
  TACO_BELL: 8598,
  DOOR_DASH: 10241,
  HEB: 44,
  BJS_WHOLESALE: 45,
  HYVEE: 56,
  RITE_AID: 143,
  GIANT_EAGLE: 144,
  MARSHALLS: 5917,
  TJ_MAXX: 5921,
  BED_BATH_AND_BEYOND: 6074,
  DICKS_SPORTING_GOODS: 6162,
  NIKE: 8712,
  UNIT_TESTER: -100,
  UNKNOWN_RETAILER: -1,
  UBEREATS: 9137,
  ALIEXPRESS: 12849,
  SHEIN: 12882,
  ALBERTSONS: 20,
  ULTA: 8662,
}

const SECOND_AMAZON_ID = 8643

export const UNKNOWN_RETAILER = 'unknown_retailer'

/** -1 for a retailer that Microblink does not know. */
export const getRetailerId = (retailer: string) => retailerIdMap[retailer.toUpperCase()] ?? -1

export function getRetailerById(id: number): string {
  if (id === SECOND_AMAZON_ID) return 'amazon'
  return (
    Object.keys(retailerIdMap)
      .find((key) => retailerIdMap[key] === id)
      ?.toLowerCase() ?? UNKNOWN_RETAILER
  )
}

export const ROVER_ID_TO_ZUVI_NAME: Partial<Record<number, string>> = {
  10: 'starbucks',
  101: 'walmart',
  105: 'target',
  501: 'walgreens',
  502: 'cvs',
  504: 'door_dash',
  505: 'ubereats',
  2499: 'costco',
  200087: 'amazon',
  348636: 'instacart',
  556183: 'kroger',
}

const ROVER_SPELLINGS = [
  { rover: 'doordash', zuvi: 'door_dash' },
  { rover: 'uber eats', zuvi: 'ubereats' },
]

/** The retailer key of a Rover merchant's name, which must be in lower case. */
export const ROVER_TO_ZUVI_NAME = (name: string) => ROVER_SPELLINGS.find(({ rover }) => rover === name)?.zuvi ?? name

export const ZUVI_TO_ROVER_NAME = (retailer: string) =>
  ROVER_SPELLINGS.find(({ zuvi }) => zuvi === retailer)?.rover ?? retailer
