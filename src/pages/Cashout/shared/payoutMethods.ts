import type { CashoutMethod } from '../../../api/records/cashout'
import type { PictureName } from '../../../components/pictures/pictures'

/** In the order in which they are offered. */
export const CASHOUT_METHODS: readonly CashoutMethod[] = ['TREMENDOUS', 'TREMENDOUS_PAYPAL']

export const PAYOUT_METHODS: Record<CashoutMethod, { name: string; picture: PictureName }> = {
  TREMENDOUS: { name: 'Gift Cards', picture: 'giftCard' },
  TREMENDOUS_PAYPAL: { name: 'PayPal', picture: 'paypal' },
}
