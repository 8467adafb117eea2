import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { getRadarSecrets } from '../../api/config'
import { Inmarket } from '../../native/Inmarket'
import { mayTrack, Radar } from '../../native/Radar'
import { forSameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { passGate } from '../dataGate/dataGate'
import { askGate } from '../dataGate/dataGateRules'
import { hasActivatedLocationRewards } from './locationActivation'

type LocationData = 'visits' | 'locationOffers'

/** Runs the work for the signed-in user as soon as the gate allows the use of their location. */
export const withLocation =
  (kind: LocationData, work: (userId: string) => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { id: userId } = getState().auth.currentUser
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    const about = { userId, hasActivated }
    await dispatch(passGate(kind, about))
    // Asked again at this moment: a withdrawal or a log-out may have followed, and has already stopped the services.
    if (askGate(getState(), kind, about) === 'yes') work(String(userId))
  }

/** Starts a service for the signed-in user as soon as the gate allows it. Never rejects. */
const startAllowed =
  (kind: LocationData, start: (userId: string) => void): AppThunk<Promise<void>> =>
  (dispatch) =>
    guarded(`start ${kind}`, () => dispatch(withLocation(kind, start)))

/** Starts the detection of visits, if the SDK has a location permission. */
export const startLocationTracking = (): AppThunk<Promise<void>> => (dispatch) =>
  guarded('startLocationTracking', async () => {
    if (!mayTrack(await forSameUser(Radar.permissionStatus()))) return
    await dispatch(
      startAllowed('visits', (userId) => {
        analytics.track('Initialize Radar')
        Radar.setUserId(userId)
        Radar.initialise(getRadarSecrets().publishableKey)
        Radar.startTracking('responsive')
      }),
    )
  })

/** Starts the location-offers service, or leaves it running. The event, if any, is tracked just before. */
export const startLocationOffers = (event?: string) =>
  startAllowed('locationOffers', (userId) => {
    if (event) analytics.track(event)
    Inmarket.startService(userId)
  })
