import { expect, test, vi } from 'vitest'
import { linkedShop } from '../../../simulator/linkedShop'
import { heldInboxes, heldRetailers } from '../../../simulator/modules/microblink'
import { heldConnections } from '../../../simulator/partners/rover'
import { startStore, startTestApp, startTestPhone } from '../../../simulator/startTestApp'
import { pause } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { createEmailLink } from '../emailAccounts/emailAccountsOperations'
import { VERSION } from '../migrations'
import { roverLoginSuccess } from './linkedAccountSection'
import { linkAccount } from './microblink/loginOperations'
import { configureRover } from './rover/roverSession'
import { removeStaleSignIns } from './staleSignIns'
import { unlinkAll } from './unlinkOperations'

const copyWith = (sections: object) => JSON.stringify({ version: VERSION, sections })
const linking = { linkedAccount: { linkedRetailers: { target: { status: 'LINKING' } } } }

test.each([
  { what: 'no copy', copy: undefined, left: { shops: expect.arrayContaining(['target', 'walgreens']) } },
  { what: 'a copy of an earlier version', copy: copyWith({}), left: { shops: [], inboxes: false } },
  { what: 'a login that was cut short', copy: copyWith(linking), left: { shops: ['target'] } },
])('after a start with $what, the sign-ins to remove are $left', async ({ copy, left }) => {
  const { phone } = await startTestPhone()
  if (copy) phone.setup.disk.setItem('root', copy)
  expect((await startStore()).state().staleSignIns).toMatchObject(left)
})

test('a copy that cannot be read costs nobody a link', async () => {
  const { phone } = await startTestPhone({ user: 'ann' })
  heldRetailers(phone).add('target')
  phone.always('KeyValueStore.get', 'failure')
  vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 500 })
  const { dispatch } = await startStore()
  vi.useRealTimers()
  await dispatch(removeStaleSignIns())
  expect(heldRetailers(phone).get()).toEqual(['target'])
})

test('only what nobody present has linked is removed, in whatever letters a partner writes the account', async () => {
  const { phone, dispatch, state } = await startTestApp({ user: 'ann' })
  phone.next('Microblink.loginToEmail', 'signedIn', 'ann@gmail.example')
  await dispatch(createEmailLink({ email: '' })).unwrap()
  heldInboxes(phone).remove('ann@gmail.example')
  for (const email of ['Ann@Gmail.example', 'stranger@gmail.example']) heldInboxes(phone).add(email)
  dispatch(linkedShop('target'))
  dispatch(roverLoginSuccess({ retailer: 'amazon', account: 'Ann@example.com' }))
  for (const shop of ['target', 'kroger']) heldRetailers(phone).add(shop)
  const held = { account: 'ann@example.com', password: '' }
  heldConnections(phone).set([200087, 101].map((merchantId) => ({ merchantId, ...held })))
  await dispatch(removeStaleSignIns())
  expect(heldRetailers(phone).get()).toEqual(['target'])
  expect(heldInboxes(phone).get()).toEqual(['Ann@Gmail.example'])
  expect(heldConnections(phone).get()).toMatchObject([{ merchantId: 200087 }])
  expect(state().staleSignIns).toEqual({ shops: [], signedInTo: [], inboxes: false })
})

test('a session that has run out unlinks the shops, so the same person finds no sign-in to them either', async () => {
  const { phone, dispatch, signIn } = await startTestApp({ user: 'ann' })
  dispatch(linkedShop('target'))
  heldRetailers(phone).add('target')
  await dispatch(removeStaleSignIns())
  await dispatch(logout({ isUserInitiated: false }))
  await signIn('ann')
  await dispatch(removeStaleSignIns())
  expect(heldRetailers(phone).get()).toEqual([])
})

test('an inbox that was signed in but never linked is signed out again, and one that is being linked is not', async () => {
  const { phone, dispatch, server, signIn } = await startTestApp({ user: 'ann' })
  await dispatch(removeStaleSignIns())
  server.next('POST /email/link', 400)
  phone.next('Microblink.loginToEmail', 'signedIn', 'refused@gmail.example')
  await dispatch(createEmailLink({ email: '' }))

  server.next('POST /email/link', 'silent')
  phone.next('Microblink.loginToEmail', 'signedIn', 'new@gmail.example')
  void dispatch(createEmailLink({ email: '' }))
  await expect.poll(() => server.calls('POST /email/link')).toHaveLength(2)
  await dispatch(removeStaleSignIns())
  expect(heldInboxes(phone).get()).toContain('new@gmail.example')
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')
  await dispatch(removeStaleSignIns())
  expect(heldInboxes(phone).get()).toEqual([])
})

test('an account that Rover does not remove after its unlink is removed at the next return to the app', async () => {
  const { phone, dispatch } = await startTestApp({ user: 'ann' })
  await dispatch(configureRover())
  heldConnections(phone).set([{ merchantId: 200087, account: 'ann', password: '' }])
  phone.next('Rover.remove', 'failure')
  await dispatch(removeStaleSignIns())
  await dispatch(removeStaleSignIns())
  expect(heldConnections(phone).get()).toEqual([])
})

test('the sign-in of an inbox whose link is refused during a removal is removed at the next one', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ben' })
  const release = server.hold('GET /email/linksv2')
  const removal = dispatch(removeStaleSignIns())
  await expect.poll(() => server.calls('GET /email/linksv2')).not.toHaveLength(0)
  server.next('POST /email/link', 400)
  await dispatch(createEmailLink({ email: '' }))
  release()
  await removal
  await dispatch(removeStaleSignIns())
  expect(phone.callsTo('Microblink.unlinkEmailAccount')).toHaveLength(1)
})

test("a removal that ends long after the log-out does not touch the next person's sign-in", async () => {
  const { phone, dispatch, signIn, state } = await startTestApp({ user: 'ann' })
  phone.next('Microblink.unlinkRetailer', 'late')
  void dispatch(unlinkAll())
  expect(state().staleSignIns.shops).toContain('target')
  await expect.poll(() => state().staleSignIns.shops).toHaveLength(1)
  const [slowShop] = state().staleSignIns.shops

  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  const link = { userId: 1002, email: '', password: '', shouldAutoSync: false, shouldShowWebView: true }
  for (const retailer of [slowShop, 'target']) await dispatch(linkAccount({ ...link, retailer }))
  phone.emit('Phone.lateAnswers')
  await pause(50)
  expect(state().staleSignIns.signedInTo).toEqual([slowShop, 'target'])
})
