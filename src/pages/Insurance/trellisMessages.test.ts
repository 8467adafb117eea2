import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { analytics } from '../../analytics/analytics'
import { getInsuranceAccounts } from '../../store/autoInsurance/autoInsuranceOperations'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'
import { createTrellisListener } from './trellisMessages'

const CONNECT = 'POST /insurance/connect'
const BY_HAND = { accountReferenceId: 'ref', issuer: { name: 'Harbor' } }

async function startWidget() {
  const app = await startTestApp({ user: 'ann' })
  const closeFlow = vi.fn()
  const hear = createTrellisListener(app.dispatch, closeFlow, openPartnerPage)
  const post = (message: object) => hear(JSON.stringify(message))
  const view = (view_name: string) => post({ event: 'onEvent', name: 'TRANSITION_VIEW', metadata: { view_name } })
  const saves = () => app.server.calls(CONNECT).map(({ body }) => body)
  return { ...app, closeFlow, hear, post, view, saves }
}

test('a connection is saved once, and a second time only after a failure', async () => {
  const { server, phone, post, saves } = await startWidget()
  const connect = () => post({ event: 'onConnect', connectionId: 'c' })
  server.next(CONNECT, 400)
  connect()
  connect()
  await expect.poll(() => phone.events('Failed to Connect Insurance Account')).toHaveLength(1)
  connect()
  await expect.poll(() => phone.events('Insurance Account Connected')).toMatchObject([{ bonus: 0 }])
  connect()
  post({ event: 'onConnect', connectionId: '' })
  post({ event: 'onConnect', connectionId: 'last' })

  await expect.poll(() => phone.events('Insurance Account Connected')).toHaveLength(2)
  expect(saves()).toEqual(['c', 'c', 'last'].map((connectionId) => ({ connectionId, isLinked: true })))
})

test('a connection whose answer is lost counts as saved, and is not sent again', async () => {
  const { server, state, phone, post, saves } = await startWidget()
  server.next(CONNECT, 'lost')
  post({ event: 'onConnect', connectionId: 'c' })
  await expect.poll(() => phone.events('Insurance Account Connected')).toHaveLength(1)
  expect(state().autoInsurance.accounts).toMatchObject([{ isLinked: true }])
  post({ event: 'onConnect', connectionId: 'c' })
  post({ event: 'onConnect', connectionId: 'next' })

  await expect.poll(() => phone.events('Insurance Account Connected')).toHaveLength(2)
  expect(saves()).toMatchObject([{ connectionId: 'c' }, { connectionId: 'next' }])
})

test('of two connections at once, the one that never arrived does not count as the other', async () => {
  const { server, state, phone, dispatch, post } = await startWidget()
  await dispatch(getInsuranceAccounts())
  server.next(CONNECT, 'offline')
  post({ event: 'onConnect', connectionId: 'first' })
  post({ event: 'onConnect', connectionId: 'second' })
  await expect.poll(() => phone.events('Failed to Connect Insurance Account')).toHaveLength(1)
  await expect.poll(() => phone.events('Insurance Account Connected')).toHaveLength(1)
  expect(state().modal.id).toBe('')
})

test('an account whose answer was lost is not taken for the next one, which never reached the server', async () => {
  const { server, dispatch, phone, post, saves } = await startWidget()
  await dispatch(getInsuranceAccounts())
  const endOutage = server.always('GET /insurance/accounts', 400)
  server.next(CONNECT, 'lost')
  post({ event: 'onConnect', connectionId: 'first' })
  await expect.poll(() => phone.events('Failed to Connect Insurance Account')).toHaveLength(1)
  endOutage()

  server.next(CONNECT, 'offline')
  post({ event: 'onConnect', connectionId: 'second' })
  await expect.poll(() => phone.events('Failed to Connect Insurance Account')).toHaveLength(2)
  expect(saves()).toHaveLength(2)
  expect(phone.events('Insurance Account Connected')).toEqual([])
})

test('an account entered by hand is saved once at the close, and reaches the store', async () => {
  const { state, phone, closeFlow, post, view, saves } = await startWidget()
  view('No Login - Vehicles')
  view('Remarketing Opt-in')
  post({ event: 'onClose', error: 'ignored', metadata: BY_HAND })
  post({ event: 'onClose', metadata: BY_HAND })
  expect(closeFlow).toHaveBeenCalledOnce()

  await expect.poll(() => state().autoInsurance.accounts).toMatchObject([{ isLinked: false }])
  expect(saves()).toEqual([{ connectionId: 'ref', issuerName: 'Harbor', isLinked: false }])
  expect(phone.events('Insurance Account Manual Form Filled')).toHaveLength(1)
})

test.each([
  [['No Login'], BY_HAND],
  [['Quote Loading', 'No Login'], BY_HAND],
  [['no login', 'Quote Loading'], BY_HAND],
  [['No Login', 'Quote Loading', 'Credentials'], BY_HAND],
  [['No Login', 'Quote Loading'], { ...BY_HAND, accountLinked: true }],
  [['No Login', 'Quote Loading'], { accountReferenceId: 'ref' }],
])('after the views %j, a close with %j saves nothing', (views, metadata) => {
  const [dispatch, closeFlow] = [vi.fn(), vi.fn()]
  const hear = createTrellisListener(dispatch, closeFlow, openPartnerPage)
  for (const view_name of views)
    hear(JSON.stringify({ event: 'onEvent', name: 'TRANSITION_VIEW', metadata: { view_name } }))
  hear(JSON.stringify({ event: 'onClose', metadata }))

  expect(dispatch).not.toHaveBeenCalled()
  expect(closeFlow).toHaveBeenCalledOnce()
})

test('the partner’s events reach analytics without secrets', async () => {
  const { post } = await startWidget()
  // The phone's call log masks secrets itself, so it cannot show this.
  const track = vi.spyOn(analytics, 'trackWithProperties')
  const metadata = { view_name: 'Credentials', login: { password: 'hunter2' }, next: 'https://a.example/?token=abc' }
  post({ event: 'onEvent', name: 'SUBMIT', metadata })

  expect(track).toHaveBeenCalledWith('Trellis - SUBMIT', {
    view_name: 'Credentials',
    login: { password: '(secret)' },
    next: 'https://a.example/?token=(secret)',
  })
  track.mockRestore()
})

test('only an offer with a web address opens, and other texts are ignored', async () => {
  const { phone, hear, post } = await startWidget()
  for (const text of ['hello', 'null', '[]', '{}']) hear(text)
  for (const clickUrl of [undefined, 'tel:900', 'https://quotes.example/1']) {
    post({ event: 'onEvent', name: 'CLICK_OFFER', metadata: { offer: { clickUrl } } })
  }

  await expect
    .poll(() => phone.callsTo('InAppBrowser.open'))
    .toMatchObject([['https://quotes.example/1', { dismissButtonStyle: 'cancel' }]])
  expect(phone.callsTo('AddressOpener.open')).toEqual([])
  expect(phone.events('Trellis - CLICK_OFFER')).toHaveLength(3)
})
