import { expect, test } from 'vitest'
import { splitAtPointAmounts } from './pointAmounts'

test.each([
  'Earn up to [1,000 PTS/month] for sharing',
  '[100 pts] + [5 pts/week]',
  '1.[5 pts]',
  '[50pts]/year',
  'Earn 20 points weekly',
])('the amounts stand out: %s', (marked) => {
  const pieces = splitAtPointAmounts(marked.replace(/[[\]]/g, ''))
  expect(pieces.map(({ piece, isAmount }) => (isAmount ? `[${piece}]` : piece)).join('')).toBe(marked)
})
