import { RNMagicReceipts } from '../../src/native/RNMagicReceipts'
import { reportReward } from '../partners/reportReward'
import { standIn } from '../standIn'

const outcomes = { closed: 'Close', redeemed: 'Redeem an offer' }

export const rnMagicReceipts = standIn(
  RNMagicReceipts,
  (phone) => {
    let userId: string | undefined

    async function showOffers() {
      const { outcome } = await phone.ask('RNMagicReceipts.show', { title: 'Magic Receipts', outcomes })
      if (outcome === 'redeemed') await reportReward(phone, 'offer', { userId, partner: 'magicReceipts' })
      phone.emit('RNMagicReceipts.magicReceiptsClosed')
    }

    return {
      initializeSDK(id) {
        userId = id
      },
      show: () => void showOffers(),
      onMagicReceiptsClosed: (listener) => phone.listen('RNMagicReceipts.magicReceiptsClosed', listener),
    }
  },
  { events: { magicReceiptsClosed: {} } },
)
