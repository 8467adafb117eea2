import { beforeEach, expect, test } from 'vitest'
import { setPlatform } from '../../utils/platform'
import { DAY } from '../../utils/time'
import { describeConnectionErrors, type ConnectionError } from '../Connections/shared/connectionErrors'
import { createClaims, type ClaimInputs } from './createClaims'
import { actionLabel, detailLine, errorProperties, claimFigure, stillHidden } from './deckRules'
import { aPurchase, aTask } from './tasks.testSetup'

beforeEach(() => setPlatform({ os: 'ios', inBrowser: false }))

const reported = (...connectionErrors: ConnectionError[]) => ({
  connectionErrors,
  errorSummary: describeConnectionErrors(connectionErrors).errorSummary,
  brokenRetailerIds: connectionErrors.flatMap((error) => (error.type === 'retailer' ? error.retailerId : [])),
})

const deck = (inputs: Partial<ClaimInputs>) =>
  createClaims({
    ...reported(),
    tasks: [],
    shouldAskDataPermissions: false,
    chunkSyncTasks: [],
    shouldShowAppReview: false,
    locationVideoData: undefined,
    experimentsLoaded: true,
    isReVerify: false,
    isConsolidated: false,
    isClaimsNotErrors: false,
    weeklyErrorEarnings: {},
    ineligibleRetailers: [],
    retailerWeeklyBonus: 25,
    doordashExperiment: { cohort: 'control', pointValue: 0 },
    ...inputs,
  })

const ids = (inputs: Partial<ClaimInputs>) => deck(inputs).map(({ id }) => id)
const retailer = (retailerId: string): ConnectionError => ({ id: retailerId, type: 'retailer', retailerId })
const health: ConnectionError = { id: 'health', type: 'health' }
const target = reported(retailer('target'))
const visit = (merchantName: string) => ({ locationVideoData: { date: 'noon', merchantName, rewardAmount: 10 } })

test('tasks lie on top, then the repairs, then the prompts', () => {
  const plaidLink = { id: 7, institutionName: 'Harbor', institutionLogo: '', isExpired: true }
  expect(
    ids({
      ...reported(
        retailer('target'),
        { id: 'plaid', type: 'plaid', plaidLink },
        health,
        { id: 'gmail', type: 'gmail', email: 'ann@example.com' },
        { id: 'chatgpt', type: 'chatgpt' },
        { id: 'location', type: 'location' },
      ),
      ...visit('Harbor Market'),
      tasks: [aTask('survey', { id: 4 })],
      shouldAskDataPermissions: true,
      chunkSyncTasks: [{ retailerId: 'kroger' }],
      shouldShowAppReview: true,
    }),
  ).toEqual([
    'standard-4',
    'retailer-error-target',
    'plaid-error-7',
    'health-error',
    'gmail-error-ann@example.com',
    'chatgpt-error',
    'location-error',
    'data-permissions',
    'chunk-sync-kroger',
    'app-review',
    'location-video-noon',
  ])
})

const weekly = { ...target, isClaimsNotErrors: true }
const WEEKLY_FIX = 'retailer-weekly-error-fix-claim-target'

test.each<[string, Partial<ClaimInputs>, string[]]>([
  ['nothing to show', {}, []],
  ['a broken retailer before the cohorts are known', { ...target, experimentsLoaded: false }, []],
  ['two kinds', { ...reported(retailer('target'), health), isConsolidated: true }, ['consolidated-connection-errors']],
  ['one error is not consolidated', { ...target, isConsolidated: true }, ['retailer-error-target']],
  ['the weekly bonus in place of the error', weekly, [WEEKLY_FIX]],
  ['a bonus that was earned', { ...weekly, weeklyErrorEarnings: { target: { hasEarnedThisWeek: true } } }, []],
  ['an ineligible retailer', { ...weekly, ineligibleRetailers: ['target'] }, []],
  ['no weekly bonus at all', { ...weekly, retailerWeeklyBonus: undefined }, []],
  ['unreported retailers', { brokenRetailerIds: ['target', 'kroger'] }, ['retailer-error-target-kroger']],
  ['an unreported weekly bonus', { brokenRetailerIds: ['target'], isClaimsNotErrors: true }, [WEEKLY_FIX]],
])('the repair cards for %s', (_, inputs, expected) => {
  expect(ids(inputs)).toEqual(expected)
})

test('on Android the broken health link is Google Fit', () => {
  setPlatform({ os: 'android', inBrowser: false })
  expect(deck(reported(health))).toMatchObject([{ id: 'google-fit-error', type: 'GOOGLE_FIT_ERROR' }])
})

test.each([
  ['MORE_ON_FIX', [300, 25]],
  ['ALWAYS_MORE', [300, 25]],
  ['control', [25, 25]],
])('in the cohort %s the repair of DoorDash and of another retailer pay %j', (cohort, points) => {
  const errors = reported(retailer('door_dash'), retailer('target'))
  const claims = deck({ ...errors, isClaimsNotErrors: true, doordashExperiment: { cohort, pointValue: 300 } })
  expect(claims.map(({ displayData }) => displayData.points)).toEqual(points)
})

test('days get their English ending', () => {
  const days = ['01', '02', '03', '04', '11', '12', '13', '21', '22', '23', '30', '31']
  const claims = deck({ tasks: days.map((day) => aTask('survey', { createdAt: `2025-03-${day}` })) })
  expect(claims.map(({ displayData }) => displayData.description.split(' ').at(-1)).join(' ')).toBe(
    '1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 30th 31st',
  )
})

const synced = { retailerId: 'kroger', lastSyncDate: { year: 2025, month: 2, day: 1 }, isSyncing: true }

test.each<[string, Partial<ClaimInputs>]>([
  [`Mar 4th · $13`, { tasks: [aPurchase({ amount: 12.5, date: '2025-02-01' })] }],
  [`Mar 4th · $49`, { tasks: [aTask('email_receipt', { Receipt: { receiptDate: '', total: 48.5 } })] }],
  [`Mar 4th`, { tasks: [aPurchase({ amount: -20 })] }],
  ['$43', { tasks: [aPurchase({}, { createdAt: 'no date' })] }],
  [`Mar 4th · Auto sync`, { tasks: [aTask('retailer_weekly')] }],
  ['Today · Auto sync', weekly],
  [`Last synced: Mar 1st · Syncing in progress...`, { chunkSyncTasks: [synced] }],
  ['Last synced: Never synced · Ready to sync', { chunkSyncTasks: [{ retailerId: 'kroger' }] }],
  ['Harbor Market East', visit('Harbor Market East')],
  ['Harbor Market N...', visit('Harbor Market North')],
])('a card reads "%s"', (line, inputs) => {
  expect(deck(inputs).map(detailLine)).toEqual([line])
})

test('points are shortened, never rounded up', () => {
  expect([0, 999, 1000, 1999, 12_500].map(claimFigure)).toEqual(['0', '999', '1K', '1K', '12K'])
})

test.each<[Partial<ClaimInputs>, string, string]>([
  [target, 'Fix Error', 'Re-verify'],
  [weekly, 'Claim', 'Claim'],
  [{ chunkSyncTasks: [synced] }, 'Sync Now', 'Sync Now'],
])('button %# reads as its cohort has it', (inputs, usual, reVerify) => {
  const [claim] = deck(inputs)
  expect([actionLabel(claim, false), actionLabel(claim, true)]).toEqual([usual, reVerify])
})

test('the events of repair cards name the retailer, or count the errors', () => {
  const claims = [...deck(target), ...deck({ ...reported(retailer('target'), health), isConsolidated: true })]
  expect(claims.map(errorProperties)).toEqual([
    { source: 'stacked_claims', error_type: 'retailer_error', retailer_id: 'target' },
    { source: 'stacked_claims', error_type: 'consolidated_connection_error', error_count: 2 },
  ])
})

test('a card stays hidden for a day, whatever the clock did', () => {
  const recent = { id: 'recent', hiddenAt: Date.now() - DAY + 60_000 }
  const others = [-DAY, 30 * DAY].map((ahead) => ({ id: 'other', hiddenAt: Date.now() + ahead }))
  expect(stillHidden([...others, recent])).toEqual([recent])
})
