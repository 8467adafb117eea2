import { expect, test, vi } from 'vitest'
import { featuresOf } from '../../server/api/finance'
import { linkHealthSource } from '../../server/api/health'
import { insuranceOf } from '../../server/api/insurance'
import { startTestApp } from '../../simulator/startTestApp'
import { MINUTE } from '../utils/time'
import {
  connectInsuranceAccount,
  getInsuranceAccounts,
  getInsuranceOffers,
} from './autoInsurance/autoInsuranceOperations'
import { getBankFeeSummary } from './bankFees/bankFeesOperations'
import { getCashbackOffers, getPendingCashbackList } from './cashback/cashbackOperations'
import type { AppThunk } from './createAppAsyncThunk'
import { fetchFeatures, getSurveyForFeature, saveUserFeatureInteraction } from './feature/featureOperations'
import { getHealthSources } from './health/healthOperations'
import { hasEarnedActivationBonus } from './location/locationOperations'
import { getOfferById, getOffers, getWebNativeOfferUrl } from './offers/offersOperations'
import type { RootState } from './rootReducer'
import { getDailyStreak } from './video/videoOperations'
import { getPuzzleData } from './zuviGame/zuviGameOperations'

type Read = () => AppThunk<{ unwrap(): Promise<unknown> }>

test.each<[string, Read, (state: RootState) => unknown]>([
  ['/health/sources', getHealthSources, ({ health }) => health.sources],
  [
    '/locationRewards/locationRewardBonus',
    hasEarnedActivationBonus,
    ({ location }) => location.hasEarnedActivationBonus,
  ],
  ['/offers', getOffers, ({ offers }) => offers.games],
  ['/offers/:id', () => getOfferById({ id: 201 }), ({ offers }) => offers.actions],
  ['/video/streak', getDailyStreak, ({ video }) => video.streakFetchedOn],
  ['/cashback/pending', getPendingCashbackList, ({ cashback }) => cashback.pendingCashbackList],
  ['/cashback/offers', getCashbackOffers, ({ cashback }) => cashback.cashbackOffers],
  ['/bankFee/summary', getBankFeeSummary, ({ bankFees }) => bankFees.lastFetchDate],
])('GET %s fills its section, and an empty answer replaces nothing', async (path, read, held) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  linkHealthSource(server.account('ann'), 'AppleHealth')
  const initial = held(state())
  await dispatch(read()).unwrap()
  const fetched = held(state())
  expect(fetched).not.toBe(initial)

  vi.setSystemTime(Date.now() + 2 * MINUTE)
  server.next(`GET ${path}`, 'empty')
  await expect(dispatch(read()).unwrap()).rejects.toBeDefined()
  expect(server.calls(`GET ${path}`)).toHaveLength(2)
  expect(held(state())).toBe(fetched)
})

test.each<[string, Read, (state: RootState) => unknown]>([
  ['/insurance/accounts', getInsuranceAccounts, ({ autoInsurance }) => autoInsurance.accounts],
  ['/insurance/offers', getInsuranceOffers, ({ autoInsurance }) => autoInsurance.offers],
  ['/features', fetchFeatures, ({ feature }) => feature.features],
])('GET %s without its list is an empty list', async (path, read, held) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  Object.assign(insuranceOf(server.account('ann')), { searchMs: 0, accounts: [{ connectionId: 'c', isLinked: true }] })
  await dispatch(read()).unwrap()
  expect(held(state())).not.toEqual([])

  vi.setSystemTime(Date.now() + 2 * MINUTE)
  server.next(`GET ${path}`, 'empty')
  await dispatch(read()).unwrap()
  expect(held(state())).toEqual([])
})

test('the reads outside the store get their answers', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  featuresOf(server.account('ann')).forms.set("Ann's a&b=#", 'form-7')
  expect(await getSurveyForFeature("Ann's a&b=#")).toBe('form-7')
  expect(await getWebNativeOfferUrl()).toContain('?')

  const { grid, words } = (await getPuzzleData())!
  for (const { word, start, end } of words) {
    const cells = grid.slice(start.row - 1, end.row).flatMap((row) => row.slice(start.col - 1, end.col))
    expect(cells.join('')).toBe(word)
  }
})

test('an answer about a feature says whether it was recorded', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  expect(await saveUserFeatureInteraction('AutoLoan', 'FEATURE_FORM_NOT_YET')).toBe(true)
  server.next('POST /features/saveUserFeatureInteraction', 400)
  expect(await saveUserFeatureInteraction('AutoLoan', 'FEATURE_FORM_NOT_YET')).toBe(false)
})

test('an insurance account entered by hand shows only after the next fetch', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  for (const isLinked of [true, false])
    await dispatch(connectInsuranceAccount({ connectionId: 'c', isLinked })).unwrap()
  expect(state().autoInsurance.accounts).toMatchObject([{ isLinked: true }])
  await dispatch(getInsuranceAccounts())
  expect(state().autoInsurance).toMatchObject({
    accounts: { length: 2 },
    getAutoInsuranceAccountsRequestStatus: 'SUCCESS',
  })
})
