import { Inmarket } from '../../src/native/Inmarket'
import { standIn } from '../standIn'

const SHOWN = 'Inmarket.onLocationRewardsShown'
const DISMISSED = 'Inmarket.onLocationRewardsDismissed'

export const inmarket = standIn(
  Inmarket,
  (phone) => ({
    startService() {},
    onLocationRewardsShown: (listener) => phone.listen(SHOWN, listener),
    onLocationRewardsDismissed: (listener) => phone.listen(DISMISSED, listener),
  }),
  { events: { onLocationRewardsShown: undefined, onLocationRewardsDismissed: undefined } },
)
