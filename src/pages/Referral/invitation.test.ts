import { expect, test } from 'vitest'
import { referralLinkOf } from '../../api/referralLink'
import { getCopy, textMessageAddress } from './invitation'

const BONUS = { giveReferralBonus: 1000, receiveReferralBonus: 300, referralThreshold: 2500 }

test('the invitation names the code and what the friend gets, and ends in the link', () => {
  expect(getCopy(referralLinkOf('ANN7'), BONUS).split('\n').slice(1)).toEqual([
    '',
    "Sign up through my link and be sure to enter my code: ANN7. You'll get 1000 bonus pts after you've earned 2,500 points in the app.",
    referralLinkOf('ANN7'),
  ])
})

test('without a link it has no code and no last line', () => {
  expect(getCopy(undefined, BONUS)).toMatch(/my code: \. You'll .* in the app\.$/)
})

test.each([
  ['android', 'sms:?body=a%26b%0Ac%3F'],
  ['ios', 'sms:&body=a%26b%0Ac%3F'],
] as const)('on %s nothing in the text can end the body of the message', (os, address) => {
  expect(textMessageAddress('a&b\nc?', os)).toBe(address)
})
