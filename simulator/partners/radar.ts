import { Radar, type RadarPermission } from '../../src/native/Radar'
import { standIn } from '../standIn'

const STATUSES: RadarPermission[] = ['GRANTED_BACKGROUND', 'GRANTED_FOREGROUND', 'DENIED', 'NOT_DETERMINED', 'UNKNOWN']

export const radar = standIn(
  Radar,
  (phone) => ({
    async permissionStatus() {
      const chosen = phone.take('Radar.permissionStatus')?.outcome
      return STATUSES.find((status) => status === chosen) ?? STATUSES[0]
    },
    setUserId() {},
    initialise() {},
    startTracking() {},
    stopTracking() {},
    onLocation: (listener) => phone.listen('Radar.location', listener),
    onError: (listener) => phone.listen('Radar.error', listener),
  }),
  {
    outcomes: { permissionStatus: STATUSES },
    events: {
      location: { user: { place: { name: 'Corner Café', categories: ['food-beverage'] } } },
      error: 'ERROR_LOCATION',
    },
    secrets: { initialise: [0] },
  },
)
