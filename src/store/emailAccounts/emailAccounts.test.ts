import { afterEach, expect, test, vi } from 'vitest'
import { inboxesOf } from '../../../server/api/linking'
import { heldInboxes } from '../../../simulator/modules/microblink'
import { startTestApp } from '../../../simulator/startTestApp'
import { pause } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { fresh } from '../freshFetch'
import { removeStaleSignIns } from '../linkedAccount/staleSignIns'
import { hasRead } from '../pendingRequests/pendingRequestsRules'
import {
  createEmailJob,
  createEmailLink,
  getEmailJobsByLink,
  getLinkedEmailAccounts,
  unlinkEmailAccount,
} from './emailAccountsOperations'
import { firstLinkIncentive, isInboxInError } from './emailAccountsRules'

const email = 'ann@gmail.example'

afterEach(() => void vi.useRealTimers())

/** Ann with one inbox on the server, fetched. */
async function start({ shouldRelink = false, isHeld = true } = {}) {
  const app = await startTestApp({ user: 'ann' })
  inboxesOf(app.server.account('ann')).links.push({
    id: 12,
    email,
    shouldRelink,
    createJob: true,
    isPendingSync: false,
    lookbackDays: 14,
    historicalPullComplete: true,
  })
  if (isHeld) heldInboxes(app.phone).add(email)
  await app.dispatch(fresh(getLinkedEmailAccounts()))
  return { ...app, linked: () => app.state().emailAccounts.linked }
}

test('the server says which inboxes exist, the phone which of them it holds', async () => {
  const { dispatch, linked, phone } = await start({ isHeld: false })
  heldInboxes(phone).add('stranger@gmail.example')
  await dispatch(fresh(getLinkedEmailAccounts()))
  expect(linked()).toMatchObject([{ email, locallyLinked: false }])
})

test('a new inbox joins the end of the list under the address that signed in', async () => {
  const { dispatch, linked, phone } = await start()
  phone.next('Microblink.loginToEmail', 'signedIn', 'new@gmail.example')
  await dispatch(createEmailLink({ email: '' }))
  expect(linked()).toMatchObject([{ email }, { email: 'new@gmail.example', locallyLinked: true }])
  expect(phone.events('[EmailLinking] Email Linked Successfully')).toHaveLength(1)
})

test.each([
  { shouldRelink: false, isHeld: false, drops: 0, posts: 0 },
  { shouldRelink: true, isHeld: false, drops: 0, posts: 1 },
  { shouldRelink: true, isHeld: true, drops: 1, posts: 1 },
])('a re-link mends an inbox with shouldRelink $shouldRelink, held $isHeld', async ({ drops, posts, ...inbox }) => {
  const { dispatch, linked, server, phone } = await start(inbox)
  expect(linked().map(isInboxInError)).toEqual([true])
  await dispatch(createEmailLink({ email }))

  expect(linked().map(isInboxInError)).toEqual([false])
  expect(heldInboxes(phone).get()).toEqual([email])
  expect(phone.callsTo('Microblink.unlinkEmailAccount')).toHaveLength(drops)
  expect(server.calls('POST /email/link')).toHaveLength(posts)
})

test('a re-link whose sign-in was closed works at the second try', async () => {
  const { dispatch, linked, phone } = await start({ shouldRelink: true })
  phone.next('Microblink.loginToEmail', 'closed')
  await dispatch(createEmailLink({ email }))
  expect(linked().map(isInboxInError)).toEqual([true])

  await dispatch(createEmailLink({ email })).unwrap()
  expect(linked().map(isInboxInError)).toEqual([false])
})

test('a re-link whose sign-in works only after the unlink does not bring the inbox back', async () => {
  const { dispatch, linked, server, phone } = await start({ isHeld: false })
  phone.next('Microblink.loginToEmail', 'late')
  const linking = dispatch(createEmailLink({ email })).unwrap()
  await dispatch(unlinkEmailAccount(linked()[0]))
  phone.emit('Phone.lateAnswers')
  await expect(linking).rejects.toEqual({ errorType: 'emailLinkError' })
  expect([linked(), server.calls('POST /email/link')]).toEqual([[], []])
  await dispatch(removeStaleSignIns())
  expect(heldInboxes(phone).get()).toEqual([])
})

test('an inbox that signs in after its person has left does not stay on the phone', async () => {
  const { dispatch, signIn, phone } = await start()
  phone.next('Microblink.loginToEmail', 'late')
  void dispatch(createEmailLink({ email: '' }))
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  await dispatch(removeStaleSignIns())
  phone.emit('Phone.lateAnswers')
  await expect.poll(() => heldInboxes(phone).get()).toHaveLength(1)
  await dispatch(removeStaleSignIns())
  expect(heldInboxes(phone).get()).toEqual([])
})

test.each([
  ['closed', undefined],
  ['unsupported', expect.stringContaining("isn't valid or not supported")],
  ['wrongPassword', expect.stringContaining('Incorrect password')],
  ['mismatch', expect.stringContaining('You cannot change the email address')],
  ['failure', expect.stringContaining('check your email/password combination')],
])('a sign-in that ends with %s says why and links nothing', async (outcome, errorMessage) => {
  const { dispatch, linked, phone } = await start()
  phone.next('Microblink.loginToEmail', outcome)
  await expect(dispatch(createEmailLink({ email: '' })).unwrap()).rejects.toEqual({
    errorType: 'emailLinkError',
    errorMessage,
  })
  expect(linked()).toHaveLength(1)
})

test.each([400, 'html'] as const)(
  'a fetch answered with %s gives its caller nothing and leaves the inboxes',
  async (fault) => {
    const { dispatch, linked, server, phone } = await start()
    server.next('GET /email/linksv2', fault)
    expect(await dispatch(fresh(getLinkedEmailAccounts())).unwrap()).toMatchObject({ linked: [] })
    expect(linked()).toHaveLength(1)
    expect(phone.events('[EmailLinking] Get Email Linked Accounts Error')).toHaveLength(1)
  },
)

test('a job is reported once and then stands in the history', async () => {
  const { dispatch, linked, server, phone } = await start()
  const job = () => dispatch(createEmailJob({ emailAccount: linked()[0], lookbackDays: 730 })).unwrap()
  server.next('POST /email/job', 500)
  expect([await job(), await job()]).toEqual([false, true])

  expect(phone.events('[EmailLinking] Email Job Error')).toMatchObject([
    { message: 'unkown error', err: expect.any(String) },
  ])
  expect(phone.events('[EmailLinking] Email Job Created')).toMatchObject([{ email, lookbackDays: 730 }])
  expect(await dispatch(getEmailJobsByLink({ id: 12, page: 1 })).unwrap()).toHaveLength(1)
  expect(await dispatch(getEmailJobsByLink({ id: 12, page: 2 })).unwrap()).toEqual([])
})

test('a removed inbox leaves phone and server, and its bonus is not offered again', async () => {
  const { dispatch, state, linked, phone, server } = await start()
  await dispatch(unlinkEmailAccount(linked()[0]))
  expect([linked(), heldInboxes(phone).get()]).toEqual([[], []])
  expect(firstLinkIncentive(state().emailAccounts, hasRead(state(), getLinkedEmailAccounts))).toBe(0)

  await dispatch(fresh(getLinkedEmailAccounts()))
  expect(state().emailAccounts).toMatchObject({ linked: [], hasDeletedLinks: true })
  const { user } = server.account('ann')
  const before = user.points
  await dispatch(createEmailLink({ email: '' })).unwrap()
  expect(user.points).toBe(before)
})

test.each([
  ['unlinkEmailAccount', 'failure'],
  ['unlinkEmailAccount', 'silence'],
  ['getLinkedEmailAccounts', 'silence'],
])('an inbox stays linked when the phone cannot drop its sign-in (%s: %s)', async (call, outcome) => {
  const { dispatch, linked, server, phone } = await start()
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  phone.next(`Microblink.${call}`, outcome)
  const unlinking = dispatch(unlinkEmailAccount(linked()[0]))
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await unlinking).toMatchObject({
    payload: { errorType: 'unlinkError', errorMessage: 'Unable to unlink your email account' },
  })
  expect(linked()).toHaveLength(1)
  expect(server.calls('DELETE /email/link/:id')).toEqual([])
})

test('an inbox that is linked again while its unlink is still being sent stays linked', async () => {
  const { dispatch, linked, server, phone } = await start()
  server.next('DELETE /email/link/:id', 'offline')
  const unlinking = dispatch(unlinkEmailAccount(linked()[0]))
  await expect.poll(() => server.calls('DELETE /email/link/:id').length).toBeGreaterThan(0)
  phone.next('Microblink.loginToEmail', 'signedIn', email)
  await Promise.all([unlinking, dispatch(createEmailLink({ email: '' })).unwrap()])
  const { links } = inboxesOf(server.account('ann'))
  expect([linked(), links, heldInboxes(phone).get()]).toMatchObject([[{ email }], [{ email }], [email]])
})

test('an unlink also drops a sign-in that the phone took in a re-link that the server refused', async () => {
  const { dispatch, linked, server, phone } = await start({ shouldRelink: true, isHeld: false })
  const [inbox] = linked()
  server.next('POST /email/link', 400)
  await dispatch(createEmailLink({ email }))
  expect(heldInboxes(phone).get()).toEqual([email])

  await dispatch(unlinkEmailAccount(inbox)).unwrap()
  expect(heldInboxes(phone).get()).toEqual([])
})

test('an inbox that the server did not remove is shown as broken, and the next try removes it', async () => {
  const { dispatch, linked, server } = await start()
  const [inbox] = linked()
  server.next('DELETE /email/link/:id', 400)
  await dispatch(unlinkEmailAccount(inbox))
  expect(linked().map(isInboxInError)).toEqual([true])

  await dispatch(unlinkEmailAccount(inbox)).unwrap()
  expect([linked(), inboxesOf(server.account('ann')).links]).toEqual([[], []])
})

test('no bonus is promised while the inboxes are unread, or once a link may have earned it', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  const bonus = () => firstLinkIncentive(state().emailAccounts, hasRead(state(), getLinkedEmailAccounts))
  server.next('GET /email/linksv2', 400)
  await dispatch(fresh(getLinkedEmailAccounts()))
  expect(bonus()).toBe(0)
  await dispatch(fresh(getLinkedEmailAccounts()))
  expect(bonus()).toBe(300)

  server.next('POST /email/link', 'lost')
  server.next('GET /email/linksv2', 400)
  await dispatch(createEmailLink({ email: '' }))
  expect(bonus()).toBe(0)
  expect(state().modal.modalProps).toMatchObject({ errorMessage: expect.stringContaining('may be linked already') })
})

test('a sign-in that ends after the log-out is linked to nobody', async () => {
  const { dispatch, linked, server, phone } = await start()
  let signIn = () => {}
  phone.setup.show = () => new Promise((resolve) => (signIn = () => resolve({ outcome: 'signedIn' })))
  const linking = dispatch(createEmailLink({ email: '' }))
  await expect.poll(() => phone.callsTo('Microblink.loginToEmail')).toHaveLength(1)
  await dispatch(logout({ isUserInitiated: true }))
  signIn()
  await linking
  await expect.poll(() => heldInboxes(phone).get()).toHaveLength(2)

  expect(linked()).toEqual([])
  expect(server.calls('POST /email/link')).toEqual([])
})

test('nor is one whose person leaves while the inboxes are read', async () => {
  const { dispatch, server, phone, signIn } = await start()
  phone.next('Microblink.loginToEmail', 'signedIn', 'new@gmail.example')
  let haveRead = () => {}
  const linking = dispatch(createEmailLink({ email: '', after: new Promise<void>((resolve) => (haveRead = resolve)) }))
  await expect.poll(() => heldInboxes(phone).get()).toHaveLength(2)
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  haveRead()
  await linking
  await pause(100)

  expect(server.calls('POST /email/link')).toEqual([])
})
