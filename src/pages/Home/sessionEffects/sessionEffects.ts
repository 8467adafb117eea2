import { guarded } from '../../../analytics/crashLog'
import { config } from '../../../api/config'
import { Device } from '../../../native/Device'
import { initiateMicroblink } from '../../../native/Microblink'
import { Rokt } from '../../../native/Rokt'
import type { AppDispatch, AppThunk } from '../../../store/createAppAsyncThunk'
import { removeStaleSignIns } from '../../../store/linkedAccount/staleSignIns'
import { fetchSpotlightFeatures } from '../../../store/spotlight/spotlightOperations'
import { os } from '../../../utils/platform'
import { MINUTE } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { refreshOpenedOffers } from '../../Offers/shared/openedOffers'
import { uploadAppUsage } from './appUsage'
import { createEmailJobs } from './emailJobs'
import { syncAppleHealthKit, syncGoogleFit } from './healthSync'
import { askAttPermission } from './trackingPermission'

/** A partner that never responds must not block its step forever. */
const LONGEST_RUN = 2 * MINUTE

/** What Home does when it mounts and at each return to the app. Nothing here rejects or shows an error. */
export function createSessionEffects(dispatch: AppDispatch) {
  // Every system prompt causes a return to the foreground, including one opened by a step. So a running step is not
  // started again.
  function oneAtATime<Arguments extends unknown[]>(
    name: string,
    step: (...args: Arguments) => AppThunk<Promise<void>>,
  ) {
    let running: Promise<void> | undefined
    return (...args: Arguments) =>
      (running ??= guarded(name, () => waitAtMost(LONGEST_RUN, dispatch(step(...args)))).finally(
        () => (running = undefined),
      ))
  }

  const steps = {
    createEmailJobs: oneAtATime('createEmailJobs', createEmailJobs),
    syncAppleHealthKit: oneAtATime('syncAppleHealthKit', syncAppleHealthKit),
    syncGoogleFit: oneAtATime('syncGoogleFit', syncGoogleFit),
    uploadAppUsage: oneAtATime('uploadAppUsage', uploadAppUsage),
    removeStaleSignIns: oneAtATime('removeStaleSignIns', removeStaleSignIns),
  }

  function onMount() {
    void guarded('initiateMicroblink', initiateMicroblink)
    void steps.removeStaleSignIns()
    void guarded('initialiseRokt', () => Rokt.initialise(config.ROKT_ACCOUNT_TAG, Device.appVersion))
    if (os === 'ios') void guarded('askAttPermission', () => dispatch(askAttPermission()))
  }

  const onForeground = () =>
    Promise.all([
      steps.createEmailJobs(),
      steps.syncAppleHealthKit(),
      steps.syncGoogleFit({ requestPermissions: false }),
      dispatch(fetchSpotlightFeatures()),
      dispatch(refreshOpenedOffers()),
      steps.uploadAppUsage(),
      steps.removeStaleSignIns(),
    ])

  return { ...steps, onMount, onForeground }
}
