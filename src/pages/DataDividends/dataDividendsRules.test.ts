import { expect, test } from 'vitest'
import type { Consents } from '../../api/records/consents'
import { gateWording, outcomeOf, type Outcome } from './dataDividendsRules'

test.each<[string, boolean | undefined, Consents, Outcome]>([
  ['a yes to both', true, { personalized_ads: true, anonymous_research: true }, 'sharing'],
  ['a yes to research alone', true, { personalized_ads: false, anonymous_research: true }, 'sharing'],
  ['two refusals', false, { personalized_ads: false, anonymous_research: false }, 'private'],
  ['a yes that was not recorded', undefined, {}, 'unsure'],
  ['a yes that was half recorded', undefined, { personalized_ads: true }, 'unsure'],
  ['a refusal after a withdrawal that failed', false, { personalized_ads: true, anonymous_research: false }, 'unsure'],
  [
    'two refusals after a yes to sharing app usage',
    false,
    { app_usage_data_research_personalized_ads: true },
    'unsure',
  ],
])('the finish page says only what is true of %s', (_, optedIn, consents, outcome) => {
  expect(outcomeOf(optedIn, consents)).toBe(outcome)
})

test.each([
  ['videos', 'Watch Videos'],
  ['anything else', 'Scan Receipts'],
  [undefined, 'Scan Receipts'],
])('the gate for %s ends on "%s"', (reason, button) => {
  expect(gateWording(reason).button).toBe(button)
})
