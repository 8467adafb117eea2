import { expect, test, vi } from 'vitest'

test('points are grouped the same, with or without the locale data', async () => {
  vi.stubGlobal('navigator', { language: 'en-US' })
  vi.resetModules()
  const { groupedPoints } = await import('./points')
  vi.unstubAllGlobals()
  for (const points of [0, 7, 999, 1000, 12_345, 999_999, 1_234_567, -5, -500, -123_456, 1234.5]) {
    expect(groupedPoints(points)).toBe(points.toLocaleString('en-US'))
  }
})

test('a price has no cents, or two digits of them', async () => {
  const { price } = await import('./points')
  expect([35, 2.5, 0, -12.5, 1000].map(price)).toEqual(['$35', '$2.50', '$0', '-$12.50', '$1000'])
})

test('a balance in dollars has its cents, and commas from a thousand on', async () => {
  const { dollars } = await import('./points')
  expect([2675, 999_994, 9_876_540, -1_234_567_890].map(dollars)).toEqual([
    '$2.68',
    '$999.99',
    '$9,876.54',
    '-$1,234,567.89',
  ])
})
