import { expect, test } from 'vitest'
import {
  getRetailerById,
  getRetailerId,
  ROVER_ID_TO_ZUVI_NAME,
  ROVER_TO_ZUVI_NAME,
  ZUVI_TO_ROVER_NAME,
} from './retailerIds'
import { RETAILER_ARRAY, RETAILER_NAME, RETAILER_ORDER } from './retailers'

test.each(RETAILER_ORDER)('%s has a name, a record, and an id that leads back to it', (retailer) => {
  expect(RETAILER_NAME[retailer]).toBeTruthy()
  expect(RETAILER_ARRAY).toContain(retailer)
  expect(getRetailerById(getRetailerId(retailer))).toBe(retailer)
})

test('Amazon has two ids, and what Microblink does not know has none', () => {
  expect([8643, 100001, 424242].map(getRetailerById)).toEqual(['amazon', 'amazon', 'unknown_retailer'])
  expect(getRetailerId('postmates')).toBe(-1)
})

test('Rover’s names lead to the retailer keys and back', () => {
  expect(['doordash', 'uber eats', 'amazon'].map(ROVER_TO_ZUVI_NAME)).toEqual(['door_dash', 'ubereats', 'amazon'])
  for (const key of Object.values(ROVER_ID_TO_ZUVI_NAME)) expect(ROVER_TO_ZUVI_NAME(ZUVI_TO_ROVER_NAME(key!))).toBe(key)
})
