// What the two receipt partners call a retailer.
import { RETAILERS } from './retailers'

/** Microblink's ids, by upper-case retailer key. */
export const retailerIdMap: Partial<Record<string, number>> = {
  ...Object.fromEntries(
    Object.entries(RETAILERS).flatMap(([key, retailer]) =>
      retailer?.microblinkId ? [[key.toUpperCase(), retailer.microblinkId]] : [],
    ),
  ),
  UNIT_TESTER: -100,
  UNKNOWN_RETAILER: -1,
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

export const ROVER_ID_TO_ZUVI_NAME: Partial<Record<number, string>> = Object.fromEntries(
  Object.entries(RETAILERS).flatMap(([key, retailer]) => (retailer?.roverId ? [[retailer.roverId, key]] : [])),
)

const ROVER_SPELLINGS = [
  { rover: 'doordash', zuvi: 'door_dash' },
  { rover: 'uber eats', zuvi: 'ubereats' },
]

/** The retailer key of a Rover merchant's name, which must be in lower case. */
export const ROVER_TO_ZUVI_NAME = (name: string) => ROVER_SPELLINGS.find(({ rover }) => rover === name)?.zuvi ?? name

export const ZUVI_TO_ROVER_NAME = (retailer: string) =>
  ROVER_SPELLINGS.find(({ zuvi }) => zuvi === retailer)?.rover ?? retailer
