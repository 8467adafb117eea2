import { ReceiptScanner } from '../../src/native/ReceiptScanner'
import { sampleReceipts } from '../receipts'
import { standIn } from '../standIn'

const outcomes = {
  receipt: 'Scan a receipt',
  unreadable: 'Scan an unreadable receipt',
  old: 'Scan an old receipt',
  cancel: 'Cancel',
  error: 'The camera fails',
}

function captured(outcome: string) {
  if (outcome === 'unreadable') return []
  return outcome === 'old' ? sampleReceipts(60).slice(-1) : sampleReceipts(1)
}

export const receiptScanner = standIn(
  ReceiptScanner,
  (phone) => ({
    showScanner() {
      void phone.ask('ReceiptScanner.showScanner', { title: 'Receipt scanner', outcomes }).then(({ outcome }) => {
        if (outcome === 'cancel') phone.emit('ReceiptScanner.onScanCancelled')
        else if (outcome === 'error') phone.emit('ReceiptScanner.onScanError', { message: 'The camera failed' })
        else phone.emit('ReceiptScanner.onScanComplete', { receipt: captured(outcome) })
      })
    },
    onScanComplete: (listener) => phone.listen('ReceiptScanner.onScanComplete', listener),
    onScanCancelled: (listener) => phone.listen('ReceiptScanner.onScanCancelled', listener),
    onScanError: (listener) => phone.listen('ReceiptScanner.onScanError', listener),
  }),
  {
    outcomes: { showScanner: Object.keys(outcomes) },
    events: {
      onScanComplete: { receipt: sampleReceipts(1) },
      onScanCancelled: {},
      onScanError: { message: 'The camera failed' },
    },
  },
)
