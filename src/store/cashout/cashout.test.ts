import { expect, onTestFinished, test, vi } from 'vitest'
import { cashoutOf } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { tasksOf } from '../../../server/api/tasks'
import type { Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import { networkLog } from '../../api/networkLog'
import { MINUTE, SECOND } from '../../utils/time'
import { getCurrentUser } from '../auth/authOperations'
import { claimTask } from '../task/taskOperations'
import { atFaceCheck, LINK, order, PAST, SERVICE_TEXT, VERIFY, verify, withCode } from './cashout.testSetup'
import {
  getCashoutInformation,
  getCashouts,
  getTremendousCashoutLink,
  OUTCOME_OPEN,
  send2FA,
} from './cashoutOperations'
import { deleteNote } from './payoutNote'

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
  dispatch(deleteNote())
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
  [
    refusal(500, { errorMsg: 'EXISTING_PENDING_REVIEW' }),
    'EXISTING_PENDING_REVIEW',
    expect.stringContaining('You have a pending review'),
  ],
  [refusal(400, { errorMsg: 'OTHER', message: 'Not today' }), 'Not today', 'Not today'],
  [500, SERVICE_TEXT, OUTCOME_OPEN],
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

test.each([{}, { cashouts: [] }, { cashoutReviews: [] }, { cashouts: null }])(
  'a first cash-out is paid when the past ones read %j',
  async (body) => {
    const { dispatch, server, paid } = await withCode()
    server.always(PAST, { status: 200, body })

    await dispatch(verify()).unwrap()
    expect(paid()).toEqual([4200])
  },
)

test('a user record without points does not empty the amount to cash out', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  Object.assign(server.account('ann').user, { points: undefined })

  await dispatch(getCurrentUser())
  expect(state().auth.currentUser.points).toBe(4200)
})

test.each(['answers', 'fails'])(
  'the success page gets the amount that was paid, of which the app did not know, also when GET /cashout %s',
  async (read) => {
    const { dispatch, server, state, paid } = await withCode()
    server.account('ann').user.points = 9000
    if (read === 'fails') server.always('GET /cashout', 400)

    await dispatch(verify())
    expect([paid(), state().cashout.payoutPoints]).toEqual([[9000], 9000])
  },
)

test('a balance that was read before a payout and arrives after it is not offered again', async () => {
  const { dispatch, server, state } = await withCode()
  const release = server.hold('GET /cashout')
  const reading = dispatch(getCashoutInformation())
  await expect.poll(() => server.calls('GET /cashout')).toHaveLength(1)

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const paying = dispatch(verify())
  await expect.poll(() => server.calls('GET /cashout')).toHaveLength(2)
  await vi.advanceTimersByTimeAsync(5 * SECOND)
  await paying
  vi.useRealTimers()
  release()
  await reading

  expect(state().auth.currentUser.points).toBe(0)
})

test('a claim that is refused after a cash-out leaves no balance below zero', async () => {
  const { server, dispatch, state } = await withCode()
  const claim = 'PUT /tasks/:id'
  server.next(claim, 400)
  const release = server.hold(claim)
  const claiming = dispatch(claimTask(tasksOf(server.account('ann')).incomplete[0]))
  await dispatch(verify()).unwrap()
  server.always('GET /user', 400)

  release()
  await claiming
  expect(state().auth.currentUser.points).toBe(0)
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
  expect(state().auth.currentUser.points).toBe(4200)

  ann.user.points = 5000
  cashoutOf(ann).limit = 0
  await dispatch(getCashoutInformation())
  expect([state().auth.currentUser.points, state().cashout.cashoutLimit]).toEqual([5000, 3000])

  await dispatch(claimTask(tasksOf(ann).incomplete[0]))
  await expect.poll(() => state().auth.currentUser.points).toBe(5015)
})

test('the links of past cash-outs open the payout page', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getCashouts())
  const linkOf = (cashoutId: number | string) => dispatch(getTremendousCashoutLink({ cashoutId })).unwrap()

  const link = await linkOf(state().cashout.previousCashouts[0].id)
  expect(await (await fetch(link!)).text()).toContain('$8.25')
  expect(await linkOf(99)).toBeNull()
})
