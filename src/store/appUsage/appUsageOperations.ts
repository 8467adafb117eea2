import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { AppsFlyer } from '../../native/AppsFlyer'
import { PackageStats } from '../../native/PackageStats'
import { os } from '../../utils/platform'
import { forSameUser } from '../../utils/sameUser'
import { createAppAsyncThunk, unlessRunning } from '../createAppAsyncThunk'
import { passGate, upload } from '../dataGate/dataGate'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { calculateHoursSinceLastFetch, daysToRead, isUploadDue } from './appUsageRules'
import { splitJsonIntoChunks } from './splitJsonIntoChunks'

async function readAppSetId() {
  try {
    return await PackageStats.getAppSetId()
  } catch (failure) {
    analytics.trackWithProperties('getAppSetId Failed', { err: describeFailure(failure) })
    return null
  }
}

async function readPackageStats(days: number) {
  const started = Date.now()
  const packageStats = await forSameUser(PackageStats.getAllPackageStats(days))
  return { packageStats, timeTakenToGetAllPackageStats: Date.now() - started }
}

function logPackageStats({
  packageStats,
  timeTakenToGetAllPackageStats,
}: Awaited<ReturnType<typeof readPackageStats>>) {
  for (const apps of splitJsonIntoChunks(packageStats)) {
    analytics.trackWithProperties('App Usage Log', { apps, timeTakenToGetAllPackageStats })
  }
}

/**
 * Uploads Android's usage statistics: with `queue` those since the last upload, if one is due; otherwise a whole week.
 * Either way nothing from before `sharedSince`. Fulfils with whether the upload succeeded.
 */
export const storeAppUsageData = createAppAsyncThunk<boolean, boolean>(
  'storeAppUsageData',
  async (queue, { dispatch, getState }) => {
    const about = { userId: getState().auth.currentUser.id }
    if (os !== 'android') return false
    // The consent may have been withdrawn on another phone.
    await dispatch(getPolicyAuths())
    if (!(await dispatch(passGate('appUsage', about)))) return false
    const appsFlyerUID = await forSameUser(AppsFlyer.getDeviceId())
    const appSetID = await forSameUser(readAppSetId())

    try {
      const hours = calculateHoursSinceLastFetch(queue ? getState().appUsage.lastFetchDate : null)
      const granted = await forSameUser(PackageStats.checkUsageStatsPermission())
      analytics.trackWithProperties('App Usage Stats Permission', { granted })
      if (!isUploadDue(hours, granted)) return false

      const usage = await readPackageStats(daysToRead(hours, getState().appUsage.sharedSince))
      // The events hold the usage too.
      if (!(await dispatch(passGate('appUsage', about)))) return false
      logPackageStats(usage)
      const body = { appSetID, appsFlyerUID, packageStats: usage.packageStats, os }
      await dispatch(upload('appUsage', about, body, { params: queue ? { queue } : {}, repeatable: true }))
      return true
    } catch (failure) {
      analytics.trackWithProperties('checkUsageStatsPermission Failed', { err: describeFailure(failure) })
      return false
    }
  },
  // Without the consents it waits, and each return to the app would add another upload.
  { condition: (queue, state) => !queue || unlessRunning('storeAppUsageData')(queue, state) },
)
