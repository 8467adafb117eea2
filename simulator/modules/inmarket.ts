import { Inmarket } from '../../src/native/Inmarket'
import { standIn } from '../standIn'

const SHOWN = 'Inmarket.onLocationRewardsShown'
const DISMISSED = 'Inmarket.onLocationRewardsDismissed'

/** An offer that was shown and dismissed pays the user whom the service was started for, before the app is told. */
export const inmarket = standIn(
  Inmarket,
  (phone) => {
    let userId: string | undefined
    let isShown = false
    let payment: Promise<unknown> = Promise.resolve()

    phone.listen(SHOWN, () => (isShown = true))
    phone.listen(DISMISSED, () => {
      if (isShown && userId) {
        const request = { method: 'POST', body: JSON.stringify({ userId }) }
        payment = fetch(`${phone.setup.localServer}/simulator/locationOffer`, request).catch(console.warn)
      }
      isShown = false
    })

    return {
      startService(id) {
        userId = id
      },
      stopService() {
        userId = undefined
      },
      onLocationRewardsShown: (listener) => phone.listen(SHOWN, () => userId && listener()),
      onLocationRewardsDismissed: (listener) =>
        phone.listen(DISMISSED, () => userId && void payment.then(() => listener())),
    }
  },
  { events: { onLocationRewardsShown: undefined, onLocationRewardsDismissed: undefined } },
)
