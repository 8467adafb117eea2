import { expect, test } from 'vitest'
import {
  getRetailerById,
  getRetailerId,
  ROVER_ID_TO_ZUVI_NAME,
  ROVER_TO_ZUVI_NAME,
  ZUVI_TO_ROVER_NAME,
} from './retailerIds'
import { RETAILERS } from './retailers'

test('each id of a retailer leads back to it', () => {
  for (const [retailer, { microblinkId, roverId } = {}] of Object.entries(RETAILERS)) {
    if (microblinkId) expect(getRetailerById(getRetailerId(retailer))).toBe(retailer)
    if (roverId) expect(ROVER_ID_TO_ZUVI_NAME[roverId]).toBe(retailer)
  }
})

test('Amazon has two ids, and what Microblink does not know has none', () => {
  expect([8643, 100001, 424242].map(getRetailerById)).toEqual(['amazon', 'amazon', 'unknown_retailer'])
  expect(getRetailerId('postmates')).toBe(-1)
})

test('Rover’s names lead to the retailer keys and back', () => {
  expect(['doordash', 'uber eats', 'amazon'].map(ROVER_TO_ZUVI_NAME)).toEqual(['door_dash', 'ubereats', 'amazon'])
  for (const key of Object.values(ROVER_ID_TO_ZUVI_NAME)) expect(ROVER_TO_ZUVI_NAME(ZUVI_TO_ROVER_NAME(key!))).toBe(key)
})
