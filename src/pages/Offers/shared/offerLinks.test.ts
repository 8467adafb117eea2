import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import { logout } from '../../../store/auth/authOperations'
import { openAdGemOfferWall, openAdjoeWall, openBesitosOfferWall, openrevUOfferWall } from '../walls/openOfferWall'
import { getAdjoeOfferWallUrl, getNativeOfferUrl } from './offerLinks'

test.each([
  ['tyrads', 'ios', 'id', 'L', 'L?sub5=my%26games&idfa=a%20d'],
  ['tyrads', 'android', 'id', 'L?x=1', 'L?x=1&sub5=my%26games&google_aid=a%20d&googleAdId=a%20d'],
  ['tune', 'ios', 'id', 'L', 'L?aff_sub5=my%26games&ios_ifa=a%20d'],
  ['tune', 'android', 'id', 'L', 'L?aff_sub5=my%26games&google_aid=a%20d'],
  ['tune', 'ios', 'limited', 'L', 'L?aff_sub5=my%26games'],
  ['tune', 'ios', 'zeros', 'L', 'L?aff_sub5=my%26games'],
  ['tune', 'ios', 'failure', 'L', 'L?aff_sub5=my%26games'],
  ['besitos', 'ios', 'id', 'L?s=__zuvi_click_source__', 'L?s=my%26games'],
  ['bitlabs', 'ios', 'id', 'L', 'L'],
  ['constructor', 'ios', 'id', 'L?s=__zuvi_click_source__', 'L?s=__zuvi_click_source__'],
] as const)('%s on %s, advertising id "%s": %s becomes %s', async (provider, os, outcome, link, completed) => {
  const { phone } = await startTestApp({ user: 'ann', os })
  phone.next('AdvertisingId.read', outcome, 'a d')
  expect(await getNativeOfferUrl(link, 'My & Games', provider)).toBe(completed)
  expect(phone.events('[OfferWall] Native Offer URL IDFA Error')).toHaveLength(outcome === 'failure' ? 1 : 0)
})

test('an advertising id that never comes does not hold the link back', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  phone.next('AdvertisingId.read', 'silence')
  vi.useFakeTimers()
  const link = getNativeOfferUrl('L', 'cashout', 'tyrads')
  await vi.advanceTimersByTimeAsync(3000)
  expect(await link).toBe('L?sub5=cashout')
})

const ann = { birthday: '1990-06-15', gender: 'FEMALE' }

test.each([
  [ann, true, 'id', 'W?u=7&idfa=ad&age=35&gender=female'],
  [ann, false, 'id', 'W?u=7&idfa=ad'],
  [ann, undefined, 'limited', 'W?u=7'],
  [{ gender: 'OTHER' }, true, 'failure', 'W?u=7&gender=unknown'],
  [{ birthday: '2026-01-01' }, true, 'limited', 'W?u=7&gender=unknown'],
  [{ birthday: '2040-01-01' }, true, 'limited', 'W?u=7&gender=unknown'],
  [{ birthday: 'soon' }, true, 'limited', 'W?u=7&gender=unknown'],
])(
  'adjoe learns of %j, with consent %s and advertising id "%s": %s',
  async (user, personalized_ads, outcome, address) => {
    const { phone } = await startTestApp({ user: 'ann' })
    vi.setSystemTime('2026-05-20T12:00:00Z')
    phone.next('AdvertisingId.read', outcome, 'ad')
    expect(await getAdjoeOfferWallUrl('W?u=7', user, { personalized_ads })).toBe(address)
  },
)

test('each wall opens its local page with the encoded id, and one that cannot open is dropped', async () => {
  const { phone, server } = await startTestApp({ user: 'ann' })
  phone.always('AddressOpener.open', 'cannotOpen')
  for (const open of [openrevUOfferWall, openAdGemOfferWall, openBesitosOfferWall]) open('7/$&')
  const addresses = phone.callsTo('AddressOpener.open').map(String)
  expect(addresses.map((address) => address.replace(`${server.url}/site`, ''))).toEqual([
    '/revu/wallresp/0/offers?uid=7%2F%24%26',
    '/adgem/v1/wall?appid=0&playerid=7%2F%24%26',
    '/besitos/v2/tq4mz8vbnc2y/7%2F%24%26',
  ])
  for (const address of addresses) expect((await fetch(address)).status).toBe(200)
})

test.each([
  ['ios', 'AddressOpener.open', [[expect.stringMatching(/\/play\?user_id=1001&idfa=/)]]],
  ['android', 'Adjoe.showCatalog', [[]]],
] as const)('on %s the adjoe wall opens through %s', async (os, call, args) => {
  const { phone, state } = await startTestApp({ user: 'ann', os })
  await openAdjoeWall(state().auth.currentUser, {})
  expect(phone.callsTo(call)).toEqual(args)
})

test('a wall does not open for somebody who has left meanwhile', async () => {
  const { phone, state, dispatch } = await startTestApp({ user: 'ann' })
  await Promise.all([openAdjoeWall(state().auth.currentUser, {}), dispatch(logout({ isUserInitiated: true }))])
  expect(phone.callsTo('AddressOpener.open')).toEqual([])
})
