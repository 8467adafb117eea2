import { expect, test } from 'vitest'
import type { InsurancePolicy } from '../../api/records/insurance'
import { describeAutoPolicy, quoteTexts, timeTaken } from './insuranceRules'

test.each<[Partial<InsurancePolicy>, object]>([
  [{ premiumCents: 120_000, policyTermMonths: 6 }, { monthlyPremium: 200 }],
  [{ premiumCents: 100_000, policyTermMonths: 0 }, { monthlyPremium: 83 }],
  [{ premiumCents: 99, policyTermMonths: 1 }, { monthlyPremium: 0 }],
  [{ vehicles: [{ make: 'BMW', model: 'X3', year: 2019 }] }, { vehicles: ['Bmw, X3, 2019'] }],
  [
    { policyType: 'HOME', premiumCents: 120_000 },
    { vehicles: [''], monthlyPremium: 0 },
  ],
])('a policy with %j shows %j', (policy, shown) => {
  expect(describeAutoPolicy({ policies: [{ policyType: 'PERSONAL_AUTO', vehicles: [], ...policy }] })).toMatchObject(
    shown,
  )
})

test.each([
  [50, 'Save $0/mo'],
  [6699, 'Save $66/mo'],
  [0, ''],
  [-100, ''],
])('a quote that saves %i cents says "%s"', (averageMonthlySavingsCents, saving) => {
  const quote = { clickUrl: '', issuerName: 'Pine', quoteMonthlyCents: 12_399, averageMonthlySavingsCents }
  expect(quoteTexts(quote)).toEqual({ insurer: 'Pine', saving, price: '$123/mo' })
})

test('a duration on a limit belongs to the shorter range', () => {
  expect([5000, 10_000, 30_000, 30_001].map(timeTaken)).toEqual(['0-5 sec', '5-10 sec', '10-30 sec', '> 30 sec'])
})
