import { expect, test } from 'vitest'
import type { LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { setPlatform } from '../../utils/platform'
import { isLoadingReceiptHistory } from './receiptHistory'

const LINKED = { status: 'LINKED' }

test.each([
  ['ios', 'linkedRetailers', { amazon: LINKED }, true],
  ['android', 'linkedRetailers', { amazon: LINKED }, false],
  ['android', 'roverLinkedRetailers', { amazon: LINKED }, true],
  ['ios', 'roverLinkedRetailers', { amazon: { ...LINKED, finishedSmoothHistorical: true } }, false],
  ['ios', 'linkedRetailers', { amazon: { status: 'ERROR' } }, false],
  ['ios', 'linkedRetailers', { nike: LINKED }, false],
] as const)('on %s with %s %j receipts are loading: %s', (os, partner, records, isLoading) => {
  setPlatform({ os, inBrowser: false })
  const links = { linkedRetailers: {}, roverLinkedRetailers: {}, [partner]: records as LinkedRetailers }
  expect(isLoadingReceiptHistory(links)).toBe(isLoading)
})
