import { expect, onTestFinished, test, vi } from 'vitest'
import type { Account } from '../../../server/accounts'
import { cashoutOf } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { startStore } from '../../../simulator/startTestApp'
import { networkLog } from '../../api/networkLog'
import { KeyValueStore } from '../../native/KeyValueStore'
import { onFlash } from '../../utils/flash'
import { endUserSession } from '../../utils/sameUser'
import { pause } from '../../utils/time'
import { getCurrentUser, logout } from '../auth/authOperations'
import { createPhoneVerification, verifyAndLogin } from '../phoneVerification/phoneVerificationOperations'
import { LINK, order, PAST, SERVICE_TEXT, VERIFY, verify, withCode } from './cashout.testSetup'
import { findOpenPayout, getCashouts, OUTCOME_OPEN, send2FA } from './cashoutOperations'
import { deleteNote } from './payoutNote'

test.each([
  ['paid', false, LINK],
  ['held', true, ''],
])('a payout that was %s without an answer is found by the next press', async (_, needsReview, link) => {
  const { dispatch, server, state, cutOff } = await withCode({ needsReview })
  await expect(cutOff(VERIFY, () => dispatch(verify()).unwrap())).rejects.toBe(OUTCOME_OPEN)
  expect([state().cashout.isPayoutOpen, state().modal.id]).toEqual([true, ''])
  await expect.poll(() => state().auth.currentUser.points).toBe(0)

  expect(await dispatch(verify()).unwrap()).toEqual({ facetecEnabled: false, isCashoutInReview: needsReview, link })
  expect([server.calls(VERIFY).length, state().cashout.payoutPoints]).toEqual([1, 4200])
})

test('a payout without an answer is told at once where the past cash-outs can be read', async () => {
  const { dispatch, server, state } = await withCode()
  server.next(VERIFY, 'lost')

  await expect(dispatch(verify()).unwrap()).resolves.toMatchObject({ isCashoutInReview: false, link: LINK })
  expect([server.calls(VERIFY).length, state().cashout.isPayoutOpen]).toEqual([1, false])
})

test('a lost payout stays open while the past cash-outs read empty to who has had some', async () => {
  const { dispatch, server, paid } = await withCode()
  await dispatch(getCashouts())
  const recover = server.always(PAST, { status: 200, body: {} })
  server.next(VERIFY, 'lost')

  await expect(dispatch(verify()).unwrap()).rejects.toBe(OUTCOME_OPEN)
  await expect(dispatch(verify()).unwrap()).rejects.toBe(OUTCOME_OPEN)
  recover()
  expect(await dispatch(verify()).unwrap()).toMatchObject({ link: LINK })
  expect([server.calls(VERIFY).length, paid()]).toEqual([1, [4200]])
})

test('an open first payout is found after an update of the app, whose notes hold more', async () => {
  const { dispatch, server } = await withCode({ cashouts: [] })
  const recover = server.always(PAST, { status: 200, body: {} })
  server.next(VERIFY, 'lost')
  await expect(dispatch(verify()).unwrap()).rejects.toBe(OUTCOME_OPEN)

  const { id } = server.account('ann').user
  await KeyValueStore.set(`openPayout:${id}`, JSON.stringify({ cashoutIds: [], reviewIds: [] }))
  recover()
  expect(await dispatch(verify()).unwrap()).toMatchObject({ link: LINK })
  expect(server.calls(VERIFY)).toHaveLength(1)
})

test('a first payout without an answer stays open until it is listed, however often the code is sent', async () => {
  const { dispatch, server } = await withCode({ cashouts: [] })
  const recover = server.always(PAST, { status: 200, body: {} })
  server.next(VERIFY, 'lost')

  await expect(dispatch(verify()).unwrap()).rejects.toBe(OUTCOME_OPEN)
  await expect(dispatch(verify()).unwrap()).rejects.toBe(OUTCOME_OPEN)
  recover()
  expect(await dispatch(verify()).unwrap()).toMatchObject({ link: LINK })
  expect(server.account('ann').user.points).toBe(0)
})

test.each([
  ['a wrong code', 404, 'Incorrect verification code'],
  ['a payout that never arrived', 'offline', OUTCOME_OPEN],
] as const)('after %s no earlier cash-out that the server had left out is taken for it', async (_, fault, told) => {
  const { dispatch, server, paid } = await withCode()
  server.next(PAST, { status: 200, body: {} })
  server.next(VERIFY, fault)

  await expect(dispatch(verify()).unwrap()).rejects.toBe(told)
  expect(await dispatch(findOpenPayout()).unwrap()).toBeUndefined()
  await dispatch(verify()).unwrap()
  expect(paid()).toEqual([4200])
})

test('an open payout is found without a press', async () => {
  const { dispatch, server, state, cutOff } = await withCode()
  await cutOff(VERIFY, () => dispatch(verify()))

  expect(await dispatch(findOpenPayout()).unwrap()).toEqual({ isInReview: false, link: LINK, points: 4200 })
  expect([server.calls(VERIFY).length, state().cashout.isPayoutOpen]).toEqual([1, false])
})

test('a code that is refused because a late call has just paid with it is not called wrong', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 404)
  const release = server.hold(VERIFY)
  const press = dispatch(verify()).unwrap()
  await expect.poll(() => server.calls(VERIFY)).toHaveLength(1)
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })
  release()

  await expect(press).resolves.toMatchObject({ link: LINK })
})

test('a refused code whose payout has taken the balance but is not listed yet leaves the outcome open', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 404)
  const release = server.hold(VERIFY)
  const press = dispatch(verify()).unwrap()
  await expect.poll(() => server.calls(VERIFY)).toHaveLength(1)
  server.account('ann').user.points = 0
  release()
  await expect(press).rejects.toBe(OUTCOME_OPEN)

  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })
  expect(await dispatch(findOpenPayout()).unwrap()).toMatchObject({ link: LINK, points: 4200 })
})

test('a payout that shows up only after its code was called wrong is found by the next press', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 404)
  await expect(dispatch(verify()).unwrap()).rejects.toBe('Incorrect verification code')
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })

  await expect(dispatch(verify()).unwrap()).resolves.toMatchObject({ link: LINK })
  expect(server.calls(VERIFY)).toHaveLength(1)
})

test('a refusal that cannot be checked leaves the outcome open, and the payout is found afterwards', async () => {
  const { dispatch, server, phone, state, bank } = await withCode()
  server.next(VERIFY, 404)
  const release = server.hold(VERIFY)
  const press = dispatch(verify()).unwrap()
  await expect.poll(() => server.calls(VERIFY)).toHaveLength(1)
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })
  server.next(PAST, 400)
  release()

  await expect(press).rejects.toBe(OUTCOME_OPEN)
  expect([state().cashout.isPayoutOpen, state().modal.id]).toEqual([true, ''])
  expect(phone.events('Cashout Verification Error')).toMatchObject([{ error: expect.stringContaining('404') }])
  await expect(dispatch(verify()).unwrap()).resolves.toMatchObject({ link: LINK })
})

test.each([
  ['paid', false, LINK],
  ['held', true, ''],
])('a payout that was %s without an answer is shown in place of a new code', async (_, needsReview, link) => {
  const { dispatch, server, state, cutOff } = await withCode({ needsReview })
  await cutOff(VERIFY, () => dispatch(verify()))

  expect(await dispatch(send2FA(order)).unwrap()).toEqual({ isInReview: needsReview, link, points: 4200 })
  expect([server.texts.length, state().cashout.payoutPoints, state().modal.id]).toEqual([1, 4200, ''])
  dispatch(deleteNote())
  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBeDefined()
})

test('an outcome that nobody has seen yet is found again, also after a restart', async () => {
  const { dispatch } = await withCode()
  await dispatch(verify())
  const outcome = { isInReview: false, link: LINK, points: 4200 }
  expect(await dispatch(findOpenPayout()).unwrap()).toEqual(outcome)

  const restarted = await startStore()
  await restarted.dispatch(getCurrentUser())
  expect(await restarted.dispatch(findOpenPayout()).unwrap()).toEqual(outcome)
  restarted.dispatch(deleteNote())
  expect(await restarted.dispatch(findOpenPayout()).unwrap()).toBeUndefined()
})

test('an outcome whose note the storage does not delete is not shown for the next cash-out', async () => {
  const { dispatch, server, phone } = await withCode()
  phone.next('KeyValueStore.remove', 'failure')
  await dispatch(verify())
  dispatch(deleteNote())
  server.account('ann').user.points = 2000

  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBe('You need at least $3.00 to cash out.')
})

test('an outcome that has been shown is not shown again for a later cash-out', async () => {
  const { dispatch, server, state, bank, cutOff } = await withCode({ needsReview: true })
  await cutOff(VERIFY, () => dispatch(verify()))
  expect(await dispatch(findOpenPayout()).unwrap()).toMatchObject({ isInReview: true })
  dispatch(deleteNote())
  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBe('EXISTING_PENDING_REVIEW')

  Object.assign(bank, { needsReview: false, reviews: [] })
  server.account('ann').user.points = 9000
  await dispatch(send2FA(order)).unwrap()
  expect(await dispatch(verify()).unwrap()).toMatchObject({ isCashoutInReview: false, link: LINK })
  expect(state().cashout.payoutPoints).toBe(9000)
})

test("one user's open payout is not looked for among the next user's cash-outs", async () => {
  const { dispatch, server, state, cutOff } = await withCode()
  await cutOff(VERIFY, () => dispatch(verify()))
  const ben = server.account('ben')
  cashoutOf(ben).cashouts.push({ ...order, id: 77, amount: -3000, createdAt: 'Last year' })

  async function switchTo({ user: { phoneNumber } }: Account) {
    await dispatch(logout({ isUserInitiated: true }))
    await dispatch(createPhoneVerification({ phoneNumber, verificationType: 'login', isResend: false }))
    await dispatch(verifyAndLogin({ phoneNumber, code: TEXTED_CODE })).unwrap()
  }

  await switchTo(ben)
  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBe('You need at least $3.00 to cash out.')

  await switchTo(server.account('ann'))
  expect(await dispatch(send2FA(order)).unwrap()).toMatchObject({ link: LINK })
  expect(state().cashout.payoutPoints).toBe(4200)
})

test('nothing is sent while the past cash-outs cannot be read', async () => {
  const { dispatch, server } = await withCode()
  server.next(PAST, 404)

  await expect(dispatch(verify()).unwrap()).rejects.toEqual(SERVICE_TEXT)
  expect(server.calls(VERIFY)).toEqual([])
})

test('a payout during which the app was closed is found after the restart', async () => {
  const { dispatch, server, paid } = await withCode()
  server.hold(VERIFY)
  void dispatch(verify())
  await expect.poll(paid).toEqual([4200])
  endUserSession()

  const restarted = await startStore()
  await expect(restarted.dispatch(verify()).unwrap()).resolves.toMatchObject({ link: LINK })
  expect(server.calls(VERIFY)).toHaveLength(1)
})

test('a log-out between the press and its call sends nothing', async () => {
  const { dispatch, server } = await withCode()
  server.hold('GET /cashout')
  const press = dispatch(verify())
  await expect
    .poll(() => networkLog.entries().some(({ request, response }) => response && request.url.endsWith('/all')))
    .toBe(true)
  const sent = vi.spyOn(globalThis, 'fetch')
  endUserSession()
  await press
  await pause(0) // the storage and the token answer before any timer

  expect(sent.mock.calls).toEqual([])
  sent.mockRestore()
})

test.each([
  ['stays silent', 'KeyValueStore.get', 'silence'],
  ['keeps no note of the payout', 'KeyValueStore.set', 'failure'],
])('a storage that %s ends the press, and nothing is sent', { timeout: 15_000 }, async (_, call, outcome) => {
  const { dispatch, server, phone } = await withCode()
  phone.always(call, outcome)

  await expect(dispatch(verify()).unwrap()).rejects.toContain('Please free some space')
  expect(server.calls(VERIFY)).toEqual([])
})

test('a payout whose answer was lost long ago is not taken for the next one', async () => {
  const { dispatch, server, paid, cutOff } = await withCode()
  await cutOff(VERIFY, () => dispatch(verify()))
  server.account('ann').user.points = 3500

  await dispatch(send2FA(order)).unwrap()
  await dispatch(verify()).unwrap()
  expect(paid()).toEqual([3500, 4200])
})

test('a lost payout that is under review is not said to have gone through', async () => {
  const { dispatch, server, cutOff } = await withCode({ needsReview: true })
  await cutOff(VERIFY, () => dispatch(verify()))
  server.account('ann').user.points = 3500
  const messages: string[] = []
  onTestFinished(onFlash(({ message }) => messages.push(message)))

  await dispatch(send2FA(order))
  expect(messages).toEqual(['Your earlier cash out of $4.20 is under review.'])
})

test('a payout that arrives only after a new code was asked for is found, and no second one is sent', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 'offline')
  await dispatch(verify())
  await dispatch(send2FA(order)).unwrap()
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })

  await expect(dispatch(verify()).unwrap()).resolves.toMatchObject({ link: LINK })
  expect(server.calls(VERIFY)).toHaveLength(1)
})

test('a payout that arrives while a new code is asked for is found, and no code is sent', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 'offline')
  await dispatch(verify())
  const [texts, reads] = [server.texts.length, server.calls(PAST).length]
  const release = server.hold(PAST)
  const asking = dispatch(send2FA(order)).unwrap()
  await expect.poll(() => server.calls(PAST)).toHaveLength(reads + 1)

  server.account('ann').user.points = 0
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })
  release()

  expect(await asking).toMatchObject({ link: LINK })
  expect(server.texts).toHaveLength(texts)
})

test('a code that a slow payout has used up is not the last word on that payout', async () => {
  const { dispatch, server, state, bank } = await withCode()
  server.next(VERIFY, 'offline')
  await dispatch(verify())
  bank.code = undefined
  await expect(dispatch(verify()).unwrap()).rejects.toBe('Incorrect verification code')
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })

  expect(await dispatch(findOpenPayout()).unwrap()).toMatchObject({ link: LINK })
  expect(state().modal.id).toBe('')
})
