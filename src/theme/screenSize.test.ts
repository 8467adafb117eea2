import { expect, test, vi } from 'vitest'
import { getAdjustedHeaderHeight, getAdjustedHeaderTopPadding } from './screenSize'

const window = vi.hoisted(() => ({}))
vi.mock('react-native', () => ({ Dimensions: { get: () => window } }))

test.each([
  [375, 667, 2, [80, 140, 16]],
  [812, 375, 2, [80, 140, 16]],
  [375, 667, 3, [85, 168, 48]],
  [390, 844, 1, [100, 168, 48]],
])('a window of %i × %i at scale %i gets the header sizes %j', (width, height, scale, sizes) => {
  Object.assign(window, { width, height, scale })

  expect([getAdjustedHeaderHeight(false), getAdjustedHeaderHeight(true), getAdjustedHeaderTopPadding()]).toEqual(sizes)
})
