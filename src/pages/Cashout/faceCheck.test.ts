import { expect, test, vi } from 'vitest'
import { cashoutOf, type Cashouts } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { startTestApp } from '../../../simulator/startTestApp'
import type { FacetecCheckResult } from '../../api/records/cashout'
import type { FaceTecEvent } from '../../native/FaceTecModule'
import { send2FA, verify2FAWithFacetec } from '../../store/cashout/cashoutOperations'
import { getFacetecSessionToken } from '../../store/cashout/facetecOperations'
import { faceCheckListener, NATIVE_TIMEOUT, type FaceCheckStep } from './faceCheck'

const UPLOAD = 'POST /cashout/verifyFacetecAndSend'
const VERDICT = 'FaceTecModule.handleLivenessResponse'

const order = { method: 'TREMENDOUS', receiver: 'fay@example.com' } as const
const SCAN: FaceTecEvent = {
  status: 'processing',
  result: { faceScan: 'scan', auditTrailImage: 'image', lowQualityAuditTrailImage: 'image' },
}

/** Fay, with her code accepted and the camera on. */
async function inCheck(arranged: Partial<Cashouts> = {}) {
  const app = await startTestApp({ user: 'fay' })
  const { dispatch, server, phone } = app
  Object.assign(cashoutOf(server.account('fay')), arranged)
  await dispatch(send2FA(order))
  await dispatch(verify2FAWithFacetec({ ...order, verificationCode: TEXTED_CODE }))
  await dispatch(getFacetecSessionToken())

  const steps: FaceCheckStep[] = []
  const ends: FacetecCheckResult[] = []
  const hear = faceCheckListener({
    dispatch,
    order,
    onStep: (step) => steps.push(step),
    onFinal: (answer) => ends.push(answer),
  })
  return { ...app, hear, steps, ends, verdicts: () => phone.callsTo(VERDICT) }
}

test.each<[Cashouts['scanVerdicts'][number], unknown[], object[]]>([
  ['pass', [true, 'pass'], [{ isInCashoutReview: false }]],
  ['fail', [false, 'fail'], [{ isInCashoutReview: true, link: '' }]],
  ['retry', [true, 'retry'], []],
])('the verdict "%s" reaches the native check, and no event holds a secret', async (verdict, handedOn, expected) => {
  const { phone, hear, ends, verdicts } = await inCheck({ scanVerdicts: [verdict] })
  await hear(SCAN)

  expect([verdicts(), ends]).toMatchObject([[handedOn], expected])
  const [completed] = phone.events('[FaceTecSDK] Liveness Check Completed')
  expect(completed).toMatchObject({ shouldRetryFacetec: verdict === 'retry', wasProcessed: verdict !== 'fail' })
  expect(Object.keys(completed).filter((name) => /link|blob|scan/i.test(name))).toEqual([])
})

test('a retry answer that brings nothing but its blob goes on with the scan', async () => {
  const { server, state, hear, steps, verdicts } = await inCheck()
  server.next(UPLOAD, { status: 200, body: { shouldRetryFacetec: true, scanResultsBlob: 'blob' } })
  await hear(SCAN)

  expect([verdicts(), steps.at(-1), state().cashout.isPayoutOpen]).toEqual([[[true, 'blob']], 'scanning', false])
})

const UNPROCESSED = {
  shouldRetryFacetec: false,
  wasProcessed: false,
  isInCashoutReview: false,
  scanResultsBlob: 'blob',
}

test('an unprocessed scan without a review or a link leaves the outcome open, and another scan can pay', async () => {
  const { server, state, hear, steps, ends, verdicts } = await inCheck()
  server.next(UPLOAD, { status: 200, body: UNPROCESSED })
  await hear(SCAN)
  expect([verdicts(), steps.at(-1), ends, state().cashout.isPayoutOpen]).toEqual([[[false, 'blob']], 'ended', [], true])

  await hear(SCAN)
  expect(ends).toMatchObject([{ wasProcessed: true }])
})

test.each([{ link: 'https://payout.example/1' }, { wasProcessed: true }])(
  'with %j the same answer ends the check',
  async (difference) => {
    const { server, hear, ends } = await inCheck()
    server.next(UPLOAD, { status: 200, body: { ...UNPROCESSED, ...difference } })
    await hear(SCAN)

    expect(ends).toMatchObject([difference])
  },
)

test('a final answer that the native check refuses still ends the check', async () => {
  const { phone, hear, steps, ends } = await inCheck()
  phone.always(VERDICT, 'failure')
  await hear(SCAN)

  expect([steps, ends.length]).toEqual([['uploading'], 1])
  expect(phone.events('[FaceTecSDK] Liveness Request Error')).toHaveLength(1)
})

test('a native check that stays silent holds the final answer back for ten seconds at most', async ({
  onTestFinished,
}) => {
  const { phone, hear, ends, verdicts } = await inCheck()
  phone.always(VERDICT, 'silence')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const hearing = hear(SCAN)
  await expect.poll(verdicts).toHaveLength(1)
  expect(ends).toEqual([])

  await vi.advanceTimersByTimeAsync(NATIVE_TIMEOUT)
  await hearing
  expect(ends).toHaveLength(1)
})

test('once a scan is with the server, no other is sent and nothing asks to try again', async () => {
  const { phone, server, hear, steps } = await inCheck()
  await Promise.all([hear(SCAN), hear(SCAN)])
  for (const event of [SCAN, { status: 'failed' }, { status: 'timeout' }]) await hear(event)

  expect([server.calls(UPLOAD).length, steps, phone.callsTo('Alert.alert')]).toEqual([1, ['uploading'], []])
})

test.each<[FaceTecEvent, string, FaceCheckStep, number]>([
  [SCAN, 'Liveness Request Error', 'notSent', 1],
  [{ status: 'processing' }, 'Liveness Check Error', 'notSent', 1],
  [{ status: 'timeout' }, 'Error', 'ended', 1],
  [{ status: 'failed' }, 'Failed', 'ended', 0],
])('%j is reported as "%s" and lets the user try again', async (event, reported, step, callsOff) => {
  const { phone, server, hear, steps, ends, verdicts } = await inCheck()
  server.next(UPLOAD, 400)
  await hear(event)

  expect([steps.at(-1), ends, verdicts()]).toEqual([step, [], Array(callsOff).fill([false, ''])])
  expect(phone.events(`[FaceTecSDK] ${reported}`)).toHaveLength(1)
  expect(phone.callsTo('Alert.alert')).toHaveLength(reported === 'Error' ? 1 : 0)
})
