import { expect, test } from 'vitest'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { linkOptions, type Links } from './linkOptions'

type Case = Partial<Pick<Links, 'os' | 'served'> & Links['linkedAccount']>

const optionsWith = ({ os = 'ios', served = {}, ...linkedAccount }: Case) =>
  linkOptions({
    os,
    served,
    linkedAccount: { hasPreviousPlaidLink: false, linkedRetailers: {}, roverLinkedRetailers: {}, ...linkedAccount },
    pointsSystem: { pointsSystemMap: { link_retailer_account: 50, retailer_weekly: 5 } },
  })

const linked = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, { status: 'LINKED' as const }]))

test.each<[string, Case, string[]]>([
  ['an iPhone', {}, ['card', 'email', 'retailer-amazon']],
  ['Android', { os: 'android' }, ['card', 'email', 'appUsage']],
  ['a broken link', { served: { amazon: { status: 'ERROR' }, walmart: {} } }, ['card', 'email', 'retailer-walmart']],
  ['every retailer linked', { served: linked(...RETAILER_ORDER) }, ['card', 'email']],
])('the offers for %s', (_, links, ids) => {
  expect(optionsWith(links).map(({ id }) => id)).toEqual(ids)
})

test.each<[string, Case, object]>([
  ['Amazon pays twice', {}, { earnings: '100', logo: undefined, details: 'Earn [100 pts] + [5 pts/week]' }],
  ['Walmart pays once', { served: linked('amazon') }, { earnings: '50', description: 'Link Walmart' }],
  [
    'one linked before promises no bonus',
    { linkedRetailers: { amazon: { hasEverLinked: true } } },
    { earnings: '5', logo: undefined, details: 'Earn [5 pts/week]' },
  ],
  [
    'one whose bonus is paid shows its logo',
    { linkedRetailers: { amazon: { hasEarnedLinkBonus: true } } },
    { logo: 'amazon', details: 'Earn [5 pts/week]' },
  ],
  [
    'one without a bonus shows its logo',
    { served: linked('amazon', 'walmart', 'target') },
    { logo: 'starbucks', details: 'Earn [5 pts/week]' },
  ],
])('%s', (_, links, option) => {
  expect(optionsWith(links)[2]).toMatchObject(option)
})

test('the bonus for a first card is promised only once', () => {
  expect(optionsWith({})[0]).toMatchObject({ earnings: '300', destination: ['InAppFirstBankLink'] })
  expect(optionsWith({ hasPreviousPlaidLink: true })[0]).toMatchObject({
    earnings: '20',
    destination: ['LinkBank', { item: null, isRelink: false }],
  })
})
