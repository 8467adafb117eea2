import { expect, test } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { getReceiptScanInfo, scanReceipt } from './receiptsOperations'

const scan = () => scanReceipt({ receipt: { merchantName: 'Corner Market' } })

test('a scan is rewarded and extends the streak', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(scan())
  await dispatch(getReceiptScanInfo())
  expect(state().receipts).toMatchObject({
    userScannedReceipt: { merchantName: 'Corner Market' },
    scannedReceiptTotalAward: 5,
    weekScanVolume: 1,
    weekStreak: 3,
    activeThisWeek: true,
    receiptScanLoading: false,
  })
})

test('the bonus of a scan outlives the fetch that follows it, but not the next scan', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  server.next('POST /receipts/scan', {
    status: 200,
    body: { receipt: {}, points: '105', activation: { bonus: '100', type: 'First' } },
  })
  server.next('GET /receipts/info', { status: 200, body: { receiptScanPoints: 0, weekScanVolume: 1 } })
  await dispatch(scan())
  await dispatch(getReceiptScanInfo())
  expect(state().receipts).toMatchObject({ points: 5, scannedReceiptTotalAward: 105 })
  expect(state().receipts.activationInfo).toEqual({ lastActivationBonus: 100, lastActivationBonusType: 'First' })

  await dispatch(scan())
  expect(state().receipts.activationInfo).toEqual({})
})

const DEFAULTS = {
  message: 'Something went wrong, please try again or contact Zuvi support.',
  code: 'unknown',
  title: "Hmm something's weird",
  retryType: 'same',
}

test.each([
  [
    { status: 400, body: { message: 'Too old', title: '', retryType: 'different' } },
    { message: 'Too old', retryType: 'different' },
  ],
  ['lost', {}],
  ['empty', {}],
] as const)('a scan that ends with %j is sent once and shows no earlier receipt', async (fault, told) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  await dispatch(scan())
  server.next('POST /receipts/scan', fault)
  await expect(dispatch(scan()).unwrap()).rejects.toEqual({ ...DEFAULTS, ...told })
  expect(server.calls('POST /receipts/scan')).toHaveLength(2)
  expect(state().receipts).toMatchObject({ userScannedReceipt: undefined, receiptScanLoading: false })
})
