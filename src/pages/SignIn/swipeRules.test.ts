/*
 * Checks `slidesSwiped` on a slide 400 wide, where a pull counts as long beyond 400 / 4 = 100.
 */
import { expect, test } from 'vitest'
import { slidesSwiped } from './swipeRules'

// The flick passes because 40 > 0.3 × 80 = 24; the slow pull of 60 stays below both 100 and 0.3 ×
// 600 = 180.
test.each([
  ['a long pull to the left shows the next slide', -150, 2000, 1],
  ['a long pull to the right shows the one before', 150, 2000, -1],
  ['a short flick is enough', -40, 80, 1],
  ['a short, slow pull is not', -60, 600, 0],
])('%s', (_, dx, ms, slides) => {
  expect(slidesSwiped({ dx, ms }, 400)).toBe(slides)
})
