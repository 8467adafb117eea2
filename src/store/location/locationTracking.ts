import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { getRadarSecrets } from '../../api/config'
import { Inmarket } from '../../native/Inmarket'
import { mayTrack, Radar } from '../../native/Radar'
import { forSameUser } from '../../utils/sameUser'

/** Starts the detection of visits, if the SDK has a location permission. Never rejects. */
export const startLocationTracking = (userId: number | null) =>
  guarded('startLocationTracking', async () => {
    if (userId === null || !mayTrack(await forSameUser(Radar.permissionStatus()))) return
    analytics.track('Initialize Radar')
    Radar.setUserId(String(userId))
    Radar.initialise(getRadarSecrets().publishableKey)
    Radar.startTracking('responsive')
  })

export const stopLocationTracking = () => guarded('stopLocationTracking', () => Radar.stopTracking())

/** Starts the location-offers service, or leaves it running. Never throws. */
export function startLocationOffers(userId: number | null) {
  if (userId !== null) void guarded('startLocationOffers', () => Inmarket.startService(String(userId)))
}
