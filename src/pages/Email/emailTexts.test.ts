import { expect, test } from 'vitest'
import { benefitsOf, descriptionOf, successOf } from './emailTexts'

const offer = (cohortName: string, hasBonus: boolean) => ({
  isExperimentEnabled: cohortName !== 'control',
  cohortName,
  weekly: 50,
  hasBonus,
})

test.each([
  ['ALL_RECEIPTS_WITH_WEEKLY', true, 'Earn [300 pts] for linking, [50 pts/week] and [3 pts/receipt] when connected.'],
  ['ALL_RECEIPTS_V3', true, 'Earn [300 pts] for linking and [3 pts/receipt] when connected.'],
  ['test', true, 'Earn [300 pts] for setting up and [50 pts/week] when connected.'],
  ['ALL_RECEIPTS_WITH_WEEKLY', false, 'Earn up to [3 pts + 50 pts/week] per purchase'],
  ['test', false, 'Earn up to [3 pts] per purchase'],
  ['control', true, 'Earn [300 pts] for setting up and up [50 pts/week] when connected.'],
  ['control', false, 'Earn [50 pts/week] when connected'],
])('the cohort %s, with bonus %s, is promised: %s', (cohort, hasBonus, text) => {
  expect(descriptionOf(offer(cohort, hasBonus))).toBe(text)
})

test('without the bonus, neither the rows nor the success page mention it', () => {
  const control = offer('control', false)
  expect([...benefitsOf(control), ...successOf(control).lines].join()).not.toContain('300')
})
