import { expect, test } from 'vitest'
import type { MerchantRate } from '../../api/records/cashback'
import { rateLine, rateText } from './cashbackRules'

const rate = (rate_percent: MerchantRate['rate_percent'], rate_fixed: MerchantRate['rate_fixed'] = null) => ({
  id: 1,
  rate_percent,
  rate_fixed,
})

test.each([
  [[rate(null, 2.01)], '2,010 pts'],
  [[rate('', 1), rate(0, '2.5'), rate(null)], 'Up to 2,500 pts'],
  [[rate('0', 2)], '2,000 pts'],
  [[rate('0.00', '2.00')], '2,000 pts'],
  [[rate('2.25')], '2.3% back'],
  [[rate('3.0'), rate(null, 5)], 'Up to 3% back'],
  [[], ''],
])('the rates %j read "%s"', (rates, text) => {
  expect(rateText(rates)).toBe(text)
})

test.each([
  [rate(5), undefined, '5% back when you shop through the link below'],
  [rate(5), 'Electronics', '5% back on Electronics'],
  [rate('0.00', 10), undefined, 'Up to 10,000 pts when you shop through the link below'],
  [rate(null, 1), 'Movies', 'Up to 1,000 pts for Movies'],
])('the rate %j in %s has the line "%s"', (rate, category, line) => {
  expect(rateLine({ ...rate, display_params: { category } })).toBe(line)
})
