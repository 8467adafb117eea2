import { expect, test } from 'vitest'
import type { HealthSource } from '../../../api/records/health'
import type { EmailAccount } from '../../../api/records/links'
import { checkHealthErrors, getHealthConnectionStatus } from '../../../store/health/healthRules'
import { setPlatform } from '../../../utils/platform'
import { brokenRetailers, describeConnectionErrors, listConnectionErrors, type Links } from './connectionErrors'

const card = (id: number, isExpired = true) => ({ id, institutionName: 'Harbor', institutionLogo: '', isExpired })
const inbox = (id: number, shouldRelink = true, locallyLinked = true) =>
  ({ id, email: `${id}@example.com`, shouldRelink, locallyLinked }) as EmailAccount

const NOTHING_BROKEN: Links = {
  brokenRetailerIds: [],
  cards: [card(9, false)],
  inboxes: [inbox(9, false)],
  isHealthBroken: false,
  isChatGPTBroken: false,
  isLocationBroken: false,
}

const errorsOf = (links: Partial<Links>) =>
  describeConnectionErrors(listConnectionErrors({ ...NOTHING_BROKEN, ...links }))

test('a retailer is broken by the word of the partner that serves it, and only one that is on offer', () => {
  const [ERROR, LINKED] = [{ status: 'ERROR' }, { status: 'LINKED' }] as const
  const microblink = { amazon: ERROR, kroger: ERROR, target: LINKED, nike: ERROR, costco: ERROR, chewy: undefined }
  const rover = { walmart: ERROR, amazon: LINKED, target: ERROR, costco: ERROR }
  expect(brokenRetailers(microblink, rover, ['amazon', 'costco', 'walmart'])).toEqual(['kroger', 'walmart', 'costco'])
})

test('each broken link is listed once, location last; the summary has its own order', () => {
  const result = errorsOf({
    brokenRetailerIds: ['target'],
    cards: [card(1), card(2, false)],
    inboxes: [inbox(1), inbox(2, false, false), inbox(3, true, false), inbox(4, false)],
    isHealthBroken: true,
    isChatGPTBroken: true,
    isLocationBroken: true,
  })
  expect(result.errors.map(({ id }) => id).join(' ')).toBe(
    'retailer-target plaid-1 health-error gmail-1 gmail-2 gmail-3 chatgpt-error location-error',
  )
  expect(result).toMatchObject({
    retailerIds: ['target'],
    gmailErrorCount: 3,
    errorSummary: { totalErrorCount: 8, errorTypes: ['retailer', 'plaid', 'location', 'health', 'gmail', 'chatgpt'] },
  })
})

test.each<[string, string, Partial<Links>]>([
  ['working links', 'no card', {}],
  ['one retailer', 'single cards', { brokenRetailerIds: ['amazon'] }],
  ['two retailers', 'one card', { brokenRetailerIds: ['amazon', 'target'] }],
  ['two expired cards', 'single cards', { cards: [card(1), card(2)] }],
  ['a card and an inbox', 'one card', { cards: [card(1)], inboxes: [inbox(1)] }],
])('%s: %s', (_, shown, links) => {
  expect(errorsOf(links)).toMatchObject({
    hasErrors: shown !== 'no card',
    shouldShowIndividualCards: shown === 'single cards',
    shouldShowConsolidatedCard: shown === 'one card',
  })
})

test.each([
  ['ios', 'AppleHealth', false, false, 'ERROR'],
  ['ios', 'AppleHealth', false, true, 'LINKED'],
  ['ios', 'AppleHealth', true, false, 'UNLINKED'],
  ['ios', 'GoogleFit', false, false, 'UNLINKED'],
  ['android', 'GoogleFit', false, false, 'ERROR'],
  ['android', 'GoogleFit', false, true, 'LINKED'],
  ['android', 'AppleHealth', false, false, 'UNLINKED'],
] as const)('on %s, %s (deleted: %s, on the phone: %s) is %s', (os, source, isDeleted, onPhone, status) => {
  setPlatform({ os, inBrowser: false })
  const sources: HealthSource[] = [{ id: 1, source, isDeleted, healthMetrics: [] }]
  const [apple, google] = os === 'ios' ? [onPhone, !onPhone] : [!onPhone, onPhone]
  expect(getHealthConnectionStatus(sources, onPhone)).toBe(status)
  expect(checkHealthErrors(sources, apple, google).hasError).toBe(status === 'ERROR')
})
