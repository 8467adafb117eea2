import { expect, test, vi } from 'vitest'
import { daysAgo } from '../../../server/accounts'
import { attributesOf } from '../../../server/api/app'
import { readHook } from '../../../simulator/readHook'
import { startTestApp } from '../../../simulator/startTestApp'
import { getUserAttributes } from '../../store/userAttributes/userAttributesOperations'
import { addDays } from '../../utils/dates'
import { useExperiment } from './useExperiment'
import { getPointsForGamingWeeklyStreak, useGamingWeeklyStreakExperiment } from './useGamingWeeklyStreakExperiment'
import { useNudgeExperiment } from './useNudgeExperiment'
import { usePlaytimeDailyExperiment } from './usePlaytimeDailyExperiment'
import {
  useRoktClaimFeedOfferExperiment,
  useRoktReceiptScanOfferExperiment,
  useRoktWeeklyDealExperiment,
} from './useRoktDealExperiments'
import { useSupportRedirectV2Experiment } from './useSupportRedirectV2Experiment'
import { useZuviGameExperiment } from './useZuviGameExperiment'

test.each([
  [{}, { isExperimentEnabled: false, cohortName: 'control' }],
  [{ NEW: { name: 'control', value: 5 } }, { isExperimentEnabled: false, cohortName: 'control', value: 5 }],
  [{ NEW: { name: '' } }, { isExperimentEnabled: true, cohortName: '' }],
])('with the assignments %j an experiment reads %j', async (experiments, reading) => {
  const { store } = await startTestApp({ user: 'ann', experiments })

  expect(
    readHook(store, function useNew() {
      return useExperiment('NEW')
    }),
  ).toEqual(reading)
})

test.each([
  ['RANDOM_15D_AFTER_SIGNUP', 14, false],
  ['RANDOM_15D_AFTER_SIGNUP', 20, true],
  ['RANDOM_30D_AFTER_SIGNUP', 20, false],
  ['RANDOM_30D_AFTER_SIGNUP', 31, true],
  ['test', 0, true],
  ['control', 31, false],
])('in cohort %s an account of %i days gets the daily game: %s', async (cohort, days, isEnabled) => {
  const { server, store, dispatch } = await startTestApp({ user: 'ann', experiments: { DAILY_ZUVI_GAME_V3: cohort } })
  expect(readHook(store, useZuviGameExperiment).zuviGameEnabled).toBe(cohort === 'test')

  attributesOf(server.account('ann')).createdAt = daysAgo(days)
  await dispatch(getUserAttributes())
  expect(readHook(store, useZuviGameExperiment).zuviGameEnabled).toBe(isEnabled)
})

test.each([
  ['new_nudge', 'new_nudge'],
  ['control', 'new_nudge_25'],
])('the nudge for existing users goes first: %s gives %s', async (existing, cohort) => {
  const experiments = { CASHOUT_NUDGE_EXISTING_USERS: existing, CASHOUT_NUDGE_NEW_USERS: 'new_nudge_25' }
  const { store } = await startTestApp({ user: 'ann', experiments })

  expect(readHook(store, useNudgeExperiment)).toEqual({ isExperimentEnabled: true, cohort })
})

test.each(['ios', 'android'] as const)('playtime rewards are for Android only: %s', async (os) => {
  const experiments = { ANDROID_GAMES_APPS_PLAYTIME_DAILY: 'games_and_apps_low' }
  const { store } = await startTestApp({ user: 'ann', os, experiments })

  expect(readHook(store, usePlaytimeDailyExperiment)).toEqual({
    isPlaytimeDailyExperimentEnabled: os === 'android',
    playtimeDailyExperimentCohort: 'games_and_apps_low',
    gamesAndApps: true,
  })
})

test.each([
  [{ rewardType: 'progressive', startReward: '100', increment: 50, maxReward: 300 }, [100, 200, 300]],
  [{ rewardType: 'flat', baseReward: 75 }, [75, 75, 75]],
  [null, [0, 0, 0]],
])('a gaming streak of %j pays %j in weeks 2, 4 and 7', async (value, points) => {
  const { store } = await startTestApp({ user: 'ann', experiments: { GAMING_WEEKLY_STREAK: { name: 'test', value } } })
  const { experimentValue } = readHook(store, useGamingWeeklyStreakExperiment)

  expect([2, 4, 7].map((week) => getPointsForGamingWeeklyStreak(week, experimentValue))).toEqual(points)
})

const TEMPLATE = '{user_id} {email} {operating_system} {phone_number} {offer}'

test.each([
  ['v1', { all: '1001 {email} {operating_system} {phone_number} {offer}' }],
  [
    'v2',
    {
      adjoe: '1001 ann%40example.com ios {phone_number} {offer}',
      cashout: '1001 ann%40example.com {operating_system} 2133734253 {offer}',
    },
  ],
])('the support links of cohort %s carry what their topic needs of the user', async (name, links) => {
  const value = { links: { all: TEMPLATE, adjoe: TEMPLATE, cashout: TEMPLATE, other: 7, unknown: TEMPLATE } }
  const { store } = await startTestApp({ user: 'ann', experiments: { SUPPORT_REDIRECT_V2_01: { name, value } } })

  expect(readHook(store, useSupportRedirectV2Experiment).links).toEqual(links)
})

test.each([
  ['withCreditCardPlacement', ['weekly', 'weekly', 'weekly', 'scan', 'scan', 'feed', 'feed']],
  ['withoutCreditCardPlacement', ['weekly', 'weekly', 'weekly', 'scan', 'scan', 'scan', '']],
])('in cohort %s the deals share the week as %j', async (cohort, week) => {
  const experiments = { ROKT_RECEIPT_SCAN_OFFER_EXPERIMENT: 'test', ROKT_CLAIM_FEED_OFFER_EXPERIMENT: cohort }
  const { store, state } = await startTestApp({ user: 'ann', experiments })
  const hooks = {
    weekly: useRoktWeeklyDealExperiment,
    scan: useRoktReceiptScanOfferExperiment,
    feed: useRoktClaimFeedOfferExperiment,
  }

  const deals = week.map((_, day) => {
    vi.setSystemTime(addDays(state().auth.currentUser.createdAt, 14 + day))
    const open = Object.entries(hooks).filter(
      ([, hook]) => readHook<{ showActiveDealState: boolean }>(store, hook).showActiveDealState,
    )
    return open.map(([name]) => name).join()
  })

  expect(deals).toEqual(week)
})
