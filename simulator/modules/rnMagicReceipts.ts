import { RNMagicReceipts } from '../../src/native/RNMagicReceipts'
import { standIn } from '../standIn'

export const rnMagicReceipts = standIn(
  RNMagicReceipts,
  (phone) => ({
    initializeSDK() {},
    show() {
      void phone
        .ask('RNMagicReceipts.show', { title: 'Magic Receipts', outcomes: { closed: 'Close' } })
        .then(() => phone.emit('RNMagicReceipts.magicReceiptsClosed'))
    },
    onMagicReceiptsClosed: (listener) => phone.listen('RNMagicReceipts.magicReceiptsClosed', listener),
  }),
  { events: { magicReceiptsClosed: {} } },
)
