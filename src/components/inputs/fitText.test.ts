import { expect, test } from 'vitest'
import { fitText } from './fitText'

const LONG = 'alexandria.montgomery@examplemail.com'

test.each([
  ['a short address stays beside its label', 'ann@example.com', 300, { isLabelAbove: false, fontSize: 14 }],
  ['a long one gets the whole width', LONG, 330, { isLabelAbove: true, fontSize: 14 }],
  ['and shrinks where that is too little', LONG, 270, { isLabelAbove: true, fontSize: 12 }],
  ['but stays readable', LONG.repeat(3), 270, { isLabelAbove: true, fontSize: 9 }],
  ['nothing moves before the field is measured', LONG, 0, { isLabelAbove: false, fontSize: 14 }],
])('%s', (_, text, room, fit) => {
  expect(fitText(text, 'Confirm Email', 14, room)).toEqual(fit)
})
