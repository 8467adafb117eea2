import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import { readAssignment } from '../../../api/assignments'
import { Rover, RoverDelegate, type RoverCollectOptions } from '../../../native/Rover'
import { forSameUser, sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import type { RoverCollectContext } from './roverCollectionCoordinator'

type Collection = [options: RoverCollectOptions, delegate: RoverDelegate, context: RoverCollectContext]

/** Starts a collection through the coordinator, which is loaded on demand to keep it out of the launch script. */
export async function collectCoordinated(...collection: Collection) {
  const { RoverCollectionCoordinator } = await forSameUser(import('./roverCollectionCoordinator'))
  await RoverCollectionCoordinator.collect(...collection)
}

/** Rover refuses a delegate that it was given before, so a second try needs a copy. */
export const unusedCopyOf = (delegate: RoverDelegate) => new RoverDelegate({ ...delegate, uuid: undefined })

const trackFallback =
  ({ retailer, merchantId, origin }: RoverCollectContext) =>
  (error: string) =>
    analytics.trackWithProperties('Rover Coordinator Fallback', { retailer, merchantId, origin, error })

/** Starts an automatic collection: through the coordinator while its experiment is on, and directly if that fails. */
export const roverCollect =
  (
    options: RoverCollectOptions,
    delegate: RoverDelegate,
    context: RoverCollectContext,
    onFallback = trackFallback(context),
  ): AppThunk<Promise<void>> =>
  async (_, getState) => {
    const { isExperimentEnabled } = readAssignment(getState().experiment.experimentsV2.ROVER_COORDINATOR_TEST)
    if (!isExperimentEnabled) return Rover.collect(options, delegate)
    const same = sameUser()
    try {
      await collectCoordinated(options, delegate, context)
    } catch (failure) {
      if (!same()) return
      onFallback(messageOf(failure) || 'unknown')
      await Rover.collect(options, unusedCopyOf(delegate))
    }
  }
