import { expect, test } from 'vitest'
import type { Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import { getBundleForUser } from './bundleFakeDoorOperations'

const FETCH = 'GET /bundle/fakedoor'

test.each([
  ['test', true],
  ['plans', true],
  ['wait_list', false],
])('the offer of the cohort "%s" has its pictures, and a payment page: %s', async (cohort, hasPaymentPage) => {
  const { dispatch, state } = await startTestApp({ user: 'cleo', experiments: { PREMIUM_FAKE_DOOR_2025_V2: cohort } })

  await dispatch(getBundleForUser()).unwrap()

  expect(state().onboarding.userData.showPremiumPaymentPage).toBe(hasPaymentPage)
  const { introPageIcon, bundlePageIcon, features } = state().bundleFakeDoor
  for (const { icon } of [introPageIcon, bundlePageIcon, ...features.map(({ image }) => image)]) {
    expect((await fetch(icon)).headers.get('content-type')).toMatch(/^image\//)
  }
})

test('a second answer replaces what it carries and keeps the rest', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'cleo' })
  const first = await dispatch(getBundleForUser()).unwrap()
  server.next(FETCH, { status: 200, body: { introPageTitle: 'New', introPageLineItems: null } })

  await dispatch(getBundleForUser())

  expect(state().bundleFakeDoor).toEqual({ ...first, introPageTitle: 'New', introPageLineItems: [] })
  expect(state().onboarding.userData.showPremiumPaymentPage).toBe(true)
})

const UNFIT = [
  { features: 'many' },
  { footer: {} },
  { introPageIcon: { icon: {} } },
  { features: [{ body: 'More', description: {} }] },
  { bundleOptions: [{ price: '$5', savings: {}, lineItems: [] }] },
  { bundleOptions: [{ price: '$5', lineItems: [{ name: 'Fee', amount: {} }] }] },
]

test.each<Fault>([404, 'html', ...UNFIT.map((body) => ({ status: 200, body }))])(
  'a fetch that meets %j leaves the offer as it was',
  async (fault) => {
    const { server, dispatch, state } = await startTestApp({ user: 'cleo' })
    const first = await dispatch(getBundleForUser()).unwrap()
    server.next(FETCH, fault)

    await expect(dispatch(getBundleForUser()).unwrap()).rejects.toBe('unknown')
    expect(state().bundleFakeDoor).toEqual(first)
  },
)
