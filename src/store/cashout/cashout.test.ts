import { expect, test, vi } from 'vitest'
import type { Account } from '../../../server/accounts'
import { cashoutOf, type Cashouts } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { tasksOf } from '../../../server/api/tasks'
import type { Fault } from '../../../server/faults'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { networkLog } from '../../api/networkLog'
import { FaceTecModule, type FaceScan, type FaceTecEvent } from '../../native/FaceTecModule'
import { endUserSession } from '../../utils/sameUser'
import { MINUTE, pause } from '../../utils/time'
import { getCurrentUser, logout } from '../auth/authOperations'
import { createPhoneVerification, verifyAndLogin } from '../phoneVerification/phoneVerificationOperations'
import { claimTask } from '../task/taskOperations'
import {
  findOpenPayout,
  getCashoutInformation,
  getCashouts,
  getTremendousCashoutLink,
  OUTCOME_OPEN,
  send2FA,
  verify2FAWithFacetec,
} from './cashoutOperations'
import { cashoutAmount } from './cashoutRules'
import { getFacetecKeys, getFacetecSessionToken, runFacetecCheck } from './facetecOperations'

const VERIFY = 'POST /cashout/verify2FAWithFacetec'
const FACE_CHECK = 'POST /cashout/verifyFacetecAndSend'
const PAST = 'GET /cashout/all'
const SERVICE_TEXT = expect.stringContaining("We're experiencing issues with cash outs")
const LINK = expect.stringContaining('/site/payout/')

const order = { method: 'TREMENDOUS_PAYPAL', receiver: 'pay@example.com' } as const
const verify = (verificationCode = TEXTED_CODE) => verify2FAWithFacetec({ ...order, verificationCode })

/** Ann, with a code on her phone. */
async function withCode(arranged: Partial<Cashouts> = {}) {
  const app = await startTestApp({ user: 'ann' })
  const bank = Object.assign(cashoutOf(app.server.account('ann')), arranged)
  await app.dispatch(send2FA(order)).unwrap()

  /** The server executes the call and then goes offline: its response is lost, and so is the next read. */
  async function cutOff<Result>(call: string, start: () => Promise<Result>) {
    const release = app.server.hold(call)
    app.server.next(call, 'lost')
    const running = start()
    await expect.poll(() => app.server.account('ann').user.points).toBe(0)
    app.server.next(PAST, 400)
    release()
    return running
  }
  return { ...app, bank, cutOff, paid: () => bank.cashouts.slice(0, -2).map(({ amount }) => -amount) }
}

/** Ann, with her code accepted and the face check ready. */
async function atFaceCheck(arranged: Partial<Cashouts> = {}) {
  const app = await withCode({ needsFaceCheck: true, ...arranged })
  await app.dispatch(verify())
  const keys = await app.dispatch(getFacetecKeys()).unwrap()
  await FaceTecModule.initializeSDK(keys.productionKeyText, keys.deviceKeyIdentifier, keys.publicKey)
  const events: FaceTecEvent[] = []
  FaceTecModule.onFaceTecEvent((event) => events.push(event))

  async function scanAfter(step: Promise<void>): Promise<FaceScan> {
    await step
    await expect.poll(() => events.at(-1)?.status).toBe('processing')
    return events.splice(0).at(-1)!.result!
  }
  async function newScan() {
    const { sessionToken } = await app.dispatch(getFacetecSessionToken()).unwrap()
    return scanAfter(FaceTecModule.runLivenessCheck(sessionToken))
  }
  const upload = (scan: FaceScan) => app.dispatch(runFacetecCheck({ ...scan, ...order })).unwrap()
  return { ...app, scanAfter, newScan, upload }
}

test('ten presses pay the whole balance once, and the amount stays for the success page', async () => {
  const { dispatch, state, server, bank, paid } = await withCode()
  expect(server.texts.at(-1)).toMatchObject({ to: '+12133734253', text: expect.stringContaining(TEXTED_CODE) })

  const [first] = await Promise.all(Array.from({ length: 10 }, () => dispatch(verify())))

  expect(first.payload).toEqual({ facetecEnabled: false, isCashoutInReview: false, link: LINK })
  expect([server.calls(VERIFY).length, paid(), bank.cashouts[0].receiver]).toEqual([1, [4200], order.receiver])
  expect([state().auth.currentUser.points, state().cashout.payoutPoints]).toEqual([0, 4200])
})

test('a code pays once', async () => {
  const { dispatch, server, paid } = await withCode()
  await dispatch(verify())
  server.account('ann').user.points = 5000

  await expect(dispatch(verify()).unwrap()).rejects.toBe('Incorrect verification code')
  expect(paid()).toEqual([4200])
})

test('a wrong code pays nothing, and the right one still works', async () => {
  const { dispatch, phone, paid } = await withCode()

  await expect(dispatch(verify('9999')).unwrap()).rejects.toBe('Incorrect verification code')
  expect(paid()).toEqual([])
  expect(phone.events('Cashout Verification Error')).toMatchObject([
    { error: '{"status":404,"message":"Incorrect verification code"}' },
  ])
  await dispatch(verify())
  expect(paid()).toEqual([4200])
})

test.each<[string, number, number]>([
  ['five wrong tries', 5, 0],
  ['ten minutes', 0, 10 * MINUTE],
])('after %s only a new code pays', async (_, wrongTries, age) => {
  const { dispatch, bank, paid } = await withCode()
  for (let tries = 0; tries < wrongTries; tries++) await dispatch(verify('9999'))
  bank.code!.sentAt -= age

  await expect(dispatch(verify()).unwrap()).rejects.toContain('This code has expired.')
  await dispatch(send2FA(order))
  await dispatch(verify())
  expect(paid()).toEqual([4200])
})

const refusal = (status: number, body: object): Fault => ({ status, body })

test.each<[Fault, unknown, unknown]>([
  [refusal(400, { errorMsg: 'CASHOUT_IN_REVIEW', message: 'Held' }), 'CASHOUT_IN_REVIEW', 'CASHOUT_IN_REVIEW'],
  [refusal(404, { errorMsg: 'CASHOUT_IN_REVIEW' }), 'CASHOUT_IN_REVIEW', 'Incorrect verification code'],
  [
    refusal(400, { errorMsg: 'EXISTING_PENDING_REVIEW' }),
    'EXISTING_PENDING_REVIEW',
    expect.stringContaining('You have a pending review'),
  ],
  [refusal(400, { errorMsg: 'OTHER', message: 'Not today' }), 'Not today', 'Not today'],
  [500, SERVICE_TEXT, SERVICE_TEXT],
  ['offline', SERVICE_TEXT, OUTCOME_OPEN],
])('failure %j is worded for the user and not repeated', async (fault, ofSending, ofVerifying) => {
  const { dispatch, server } = await withCode()
  server.always('POST /cashout/:step', fault)

  await expect(dispatch(send2FA(order)).unwrap()).rejects.toEqual(ofSending)
  await expect(dispatch(verify()).unwrap()).rejects.toEqual(ofVerifying)
  expect(server.calls('POST /cashout/:step')).toHaveLength(3)
})

test('below the minimum no code is sent', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ben' })

  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBe('You need at least $3.00 to cash out.')
  expect(server.texts).toEqual([])
})

test('a held cash-out is in review, has no link, and lets no other start', async () => {
  const { dispatch, server, state } = await withCode({ needsReview: true })

  expect(await dispatch(verify()).unwrap()).toEqual({ facetecEnabled: false, isCashoutInReview: true, link: '' })
  expect(state().cashout.hasExistingCashoutReview).toBe(true)
  server.account('ann').user.points = 5000
  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBe('EXISTING_PENDING_REVIEW')
})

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

test('a review that comes with the request for a face check gets its scan, also after a wrong code', async () => {
  const { dispatch, server, bank } = await withCode()
  await dispatch(verify('9999'))
  server.next(VERIFY, { status: 200, body: { facetecEnabled: true, isCashoutInReview: true } })
  await dispatch(verify()).unwrap()
  bank.reviews.push({ id: 1, amount: 4200, createdAt: 'Today' })

  await dispatch(runFacetecCheck({ ...order, faceScan: 'scan', auditTrailImage: 'a', lowQualityAuditTrailImage: 'a' }))
  expect(server.calls(FACE_CHECK)).toHaveLength(1)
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
  await expect(dispatch(send2FA(order)).unwrap()).rejects.toBeDefined()
})

test('an outcome that has been shown is not shown again for a later cash-out', async () => {
  const { dispatch, server, state, bank, cutOff } = await withCode({ needsReview: true })
  await cutOff(VERIFY, () => dispatch(verify()))
  expect(await dispatch(findOpenPayout()).unwrap()).toMatchObject({ isInReview: true })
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

test('a first cash-out is paid when the server leaves the empty list of cash-outs out', async () => {
  const { dispatch, server, paid } = await withCode()
  server.always(PAST, { status: 200, body: { cashoutReviews: [] } })

  await dispatch(verify()).unwrap()
  expect(paid()).toEqual([4200])
})

test('a user record without points does not empty the amount to cash out', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  Object.assign(server.account('ann').user, { points: undefined })

  await dispatch(getCurrentUser())
  expect(cashoutAmount(state())).toBe(4200)
})

test('the success page gets the amount that was paid, also when the app did not know of the last points', async () => {
  const { dispatch, server, state, paid } = await withCode()
  server.account('ann').user.points = 4450

  await dispatch(verify())
  expect([paid(), state().cashout.payoutPoints]).toEqual([[4450], 4450])
})

test('a balance that was read before a payout and arrives after it is not offered again', async () => {
  const { dispatch, server, state } = await withCode()
  const release = server.hold('GET /cashout')
  const reading = dispatch(getCashoutInformation())
  await expect.poll(() => server.calls('GET /cashout')).toHaveLength(1)
  dispatch(
    verify2FAWithFacetec.fulfilled({ facetecEnabled: false, isCashoutInReview: false, link: '' }, 'paid', {
      ...order,
      verificationCode: TEXTED_CODE,
    }),
  )
  release()
  await reading

  expect(cashoutAmount(state())).toBe(0)
})

test.each<Fault>(['offline', 'empty', 502])(
  'a payout that never happened (%s) is sent by the next press',
  async (fault) => {
    const { dispatch, server, state, paid } = await withCode()
    server.next(VERIFY, fault)

    await dispatch(verify())
    expect([paid(), state().cashout.isPayoutOpen]).toEqual([[], true])
    await dispatch(verify()).unwrap()
    expect(paid()).toEqual([4200])
  },
)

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

test('a storage that stays silent ends the press, and nothing is sent', { timeout: 15_000 }, async () => {
  const { dispatch, server, phone } = await withCode()
  phone.next('KeyValueStore.get', 'silence')

  await expect(dispatch(verify()).unwrap()).rejects.toEqual(SERVICE_TEXT)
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

test('a payout that arrives only after a new code was asked for is found, and no second one is sent', async () => {
  const { dispatch, server, bank } = await withCode()
  server.next(VERIFY, 'offline')
  await dispatch(verify())
  await dispatch(send2FA(order)).unwrap()
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })

  await expect(dispatch(verify()).unwrap()).resolves.toMatchObject({ link: LINK })
  expect(server.calls(VERIFY)).toHaveLength(1)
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

test('a review that waits for the face check gets its scan, also after a call without an answer', async () => {
  const { dispatch, server, bank } = await withCode({ needsFaceCheck: true, needsReview: true })
  server.next(VERIFY, 'offline')
  await dispatch(verify())
  await expect(dispatch(verify()).unwrap()).rejects.toBe('CASHOUT_IN_REVIEW')
  bank.reviews.push({ id: 1, amount: 4200, createdAt: 'Today' })

  await dispatch(runFacetecCheck({ ...order, faceScan: 'scan', auditTrailImage: 'a', lowQualityAuditTrailImage: 'a' }))
  expect(server.calls(FACE_CHECK)).toHaveLength(1)
})

test('a face check that must be retried keeps its session, and pays when it passes', async () => {
  const { state, paid, newScan, scanAfter, upload } = await atFaceCheck({ scanVerdicts: ['retry'] })
  const retry = await upload(await newScan())
  expect([retry.shouldRetryFacetec, paid(), state().auth.currentUser.points]).toEqual([true, [], 4200])

  const scan = await scanAfter(FaceTecModule.handleLivenessResponse(true, retry.scanResultsBlob))
  expect(await upload(scan)).toMatchObject({ shouldRetryFacetec: false, isInCashoutReview: false, link: LINK })
  expect([paid(), state().auth.currentUser.points]).toEqual([[4200], 0])
  await expect(upload(scan)).rejects.toBe('INVALID_SESSION')
})

test.each<Partial<Cashouts>>([{ needsReview: true }, { scanVerdicts: ['fail'] }])(
  'a face check with %j ends in a review',
  async (arranged) => {
    const { state, bank, paid, newScan, upload } = await atFaceCheck(arranged)

    expect(await upload(await newScan())).toMatchObject({ isInCashoutReview: true, link: '' })
    expect([paid(), bank.reviews.length, state().cashout.hasExistingCashoutReview]).toEqual([[], 1, true])
  },
)

test('a face check whose answer is lost is not paid twice', async () => {
  const { server, paid, newScan, upload, cutOff } = await atFaceCheck()
  const scan = await newScan()

  await expect(cutOff(FACE_CHECK, () => upload(scan))).rejects.toBe('Failed to verify FaceTec check')
  expect(await upload(await newScan())).toMatchObject({ wasProcessed: true, isInCashoutReview: false, link: LINK })
  expect([server.calls(FACE_CHECK).length, paid()]).toEqual([1, [4200]])
})

test('a retry does not make the app forget an earlier scan that pays late', async () => {
  const { server, bank, newScan, upload } = await atFaceCheck({ scanVerdicts: ['retry'] })
  server.next(FACE_CHECK, 'offline')
  await expect(upload(await newScan())).rejects.toBeDefined()
  expect(await upload(await newScan())).toMatchObject({ shouldRetryFacetec: true })
  bank.cashouts.unshift({ ...order, id: 3, amount: -4200, createdAt: 'Today' })

  expect(await upload(await newScan())).toMatchObject({ link: LINK })
  expect(server.calls(FACE_CHECK)).toHaveLength(2)
})

test('the network log holds neither the code, the scan nor the link of a payout', async () => {
  const { dispatch, newScan, upload } = await atFaceCheck()
  const { link } = await upload(await newScan())
  await dispatch(getTremendousCashoutLink({ cashoutId: 3 }))

  const log = JSON.stringify(networkLog.entries())
  expect(log).toContain('/cashout/3/link')
  for (const secret of [link.split('/').at(-1)!, `"${TEXTED_CODE}"`, 'face-session-']) expect(log).not.toContain(secret)
})

test('the amount to cash out is never 0 or out of date for want of a fetch', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  const ann = server.account('ann')
  expect(cashoutAmount(state())).toBe(4200)

  ann.user.points = 5000
  cashoutOf(ann).limit = 0
  await dispatch(getCashoutInformation())
  expect([cashoutAmount(state()), state().cashout.cashoutLimit]).toEqual([5000, 3000])

  await dispatch(claimTask(tasksOf(ann).incomplete[0]))
  await expect.poll(() => cashoutAmount(state())).toBe(5015)
})

test('past cash-outs outlast a half answer, and their links open the payout page', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  await dispatch(getCashouts())
  server.next('GET /cashout/all', 'empty')
  await dispatch(getCashouts())
  const linkOf = (cashoutId: number | string) => dispatch(getTremendousCashoutLink({ cashoutId })).unwrap()

  const link = await linkOf(state().cashout.previousCashouts[0].id)
  expect(await (await fetch(link!)).text()).toContain('$8.25')
  expect(await linkOf(99)).toBeNull()
})
