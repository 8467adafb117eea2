import { AdvertisingId } from '../../src/native/AdvertisingId'
import { Tracking } from '../../src/native/Tracking'
import { standIn } from '../standIn'
import { ANSWERS, chosenAnswer, grantOf, prompt } from './grants'

const ID = '38400000-8cf0-11bd-b23e-10b96e40000d'
const ZEROS = '00000000-0000-0000-0000-000000000000'

export const tracking = standIn(
  Tracking,
  (phone) => ({
    trackingStatus: async () =>
      chosenAnswer(phone, 'Tracking.trackingStatus') ??
      (phone.os === 'ios' ? grantOf(phone, 'tracking') : 'unavailable'),
    requestTracking: async () =>
      phone.os === 'ios' ? prompt(phone, 'tracking', chosenAnswer(phone, 'Tracking.requestTracking')) : 'unavailable',
  }),
  { outcomes: { trackingStatus: ANSWERS, requestTracking: ['granted', 'blocked', 'unavailable'] } },
)

/** An outcome's data is another id. */
export const advertisingId = standIn(
  AdvertisingId,
  (phone) => ({
    async read() {
      const usual = phone.os === 'ios' && grantOf(phone, 'tracking') === 'blocked' ? 'limited' : 'id'
      const { outcome = usual, data = ID } = phone.take('AdvertisingId.read') ?? {}
      return { id: outcome === 'zeros' ? ZEROS : String(data), isAdTrackingLimited: outcome === 'limited' }
    },
  }),
  { outcomes: { read: ['id', 'limited', 'zeros'] } },
)
