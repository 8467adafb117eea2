import { expect, test, vi } from 'vitest'

test.each(['en-US', undefined])('points are grouped the same for the language %s', async (language) => {
  vi.stubGlobal('navigator', { language })
  vi.resetModules()
  const { groupedPoints } = await import('./points')
  vi.unstubAllGlobals()
  for (const points of [0, 7, 999, 1000, 12_345, 999_999, 1_234_567, -5, -500, -123_456, 1234.5]) {
    expect(groupedPoints(points)).toBe(points.toLocaleString('en-US'))
  }
})

test('a balance in dollars has its cents and no commas', async () => {
  const { dollars } = await import('./points')
  expect([2675, 145, 999_994, 9_876_540, -1_234_567_890].map(dollars)).toEqual([
    '$2.68',
    '$0.15',
    '$999.99',
    '$9876.54',
    '-$1234567.89',
  ])
})
