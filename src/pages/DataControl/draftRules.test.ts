import { expect, test } from 'vitest'
import type { Consents } from '../../api/records/consents'
import { changedConsents, changedStudies, healthStudies } from './draftRules'

test.each<[string, Consents, Consents, boolean[]]>([
  ['never decided and untouched', {}, {}, []],
  ['never decided, switched on and off again', {}, { personalized_ads: false }, [false]],
  ['granted, switched off and on again', { personalized_ads: true }, { personalized_ads: true }, []],
  ['declined, then switched on', { personalized_ads: false }, { personalized_ads: true }, [true]],
])('a consent that was %s', (_, saved, draft, posted) => {
  expect(changedConsents(saved, draft, ['personalized_ads']).map(({ authorized }) => authorized)).toEqual(posted)
})

test('only health studies are listed and saved, by ascending id', () => {
  const study = (customPolicyId: number, authorized: boolean, type = 'health') => ({
    customPolicyId,
    name: 'Study',
    type,
    authorized,
  })
  const saved = { customPolicies: [study(10, false), study(3, false, 'finance'), study(2, true), study(5, true)] }
  const draft = {
    customPolicies: [study(10, true), study(3, true, 'finance'), study(2, false), study(5, true), study(7, true)],
  }

  expect(healthStudies(saved).map(({ customPolicyId }) => customPolicyId)).toEqual([2, 5, 10])
  expect(changedStudies(saved, draft)).toEqual([study(2, false), study(10, true)])
  expect(healthStudies({})).toEqual([])
})
