import { ReceiptScanner } from '../../src/native/ReceiptScanner'
import { sampleReceipts } from '../receipts'
import { standIn } from '../standIn'

const outcomes = { receipt: 'Scan a receipt', cancel: 'Cancel', error: 'The camera fails' }

export const receiptScanner = standIn(
  ReceiptScanner,
  (phone) => ({
    showScanner() {
      void phone.ask('ReceiptScanner.showScanner', { title: 'Receipt scanner', outcomes }).then(({ outcome }) => {
        if (outcome === 'receipt') phone.emit('ReceiptScanner.onScanComplete', { receipt: sampleReceipts(1) })
        else if (outcome === 'cancel') phone.emit('ReceiptScanner.onScanCancelled')
        else phone.emit('ReceiptScanner.onScanError', { message: 'The camera failed' })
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
