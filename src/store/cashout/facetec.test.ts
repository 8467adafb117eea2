import { expect, test } from 'vitest'
import { type Cashouts } from '../../../server/api/cashout'
import { FaceTecModule } from '../../native/FaceTecModule'
import { atFaceCheck, LINK, order, VERIFY, verify, withCode } from './cashout.testSetup'
import { runFacetecCheck } from './facetecOperations'
import { deleteNote } from './payoutNote'

const FACE_CHECK = 'POST /cashout/verifyFacetecAndSend'

test('a review that comes with the request for a face check gets its scan, also after a wrong code', async () => {
  const { dispatch, server, bank } = await withCode()
  await dispatch(verify('9999'))
  server.next(VERIFY, { status: 200, body: { facetecEnabled: true, isCashoutInReview: true } })
  await dispatch(verify()).unwrap()
  bank.reviews.push({ id: 1, amount: 4200, createdAt: 'Today' })

  await dispatch(runFacetecCheck({ ...order, faceScan: 'scan', auditTrailImage: 'a', lowQualityAuditTrailImage: 'a' }))
  expect(server.calls(FACE_CHECK)).toHaveLength(1)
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
  const { dispatch, state, paid, newScan, scanAfter, upload } = await atFaceCheck({ scanVerdicts: ['retry'] })
  const retry = await upload(await newScan())
  expect([retry.shouldRetryFacetec, paid(), state().auth.currentUser.points]).toEqual([true, [], 4200])

  const scan = await scanAfter(FaceTecModule.handleLivenessResponse(true, retry.scanResultsBlob))
  expect(await upload(scan)).toMatchObject({ shouldRetryFacetec: false, isInCashoutReview: false, link: LINK })
  expect([paid(), state().auth.currentUser.points]).toEqual([[4200], 0])
  dispatch(deleteNote())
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
