import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure } from '../../api/ApiError'
import { AppsFlyer } from '../../native/AppsFlyer'
import { PackageStats } from '../../native/PackageStats'
import { splitJsonIntoChunks } from './splitJsonIntoChunks'
import { os } from '../../utils/platform'
import { forSameUser } from '../../utils/sameUser'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { calculateHoursSinceLastFetch, isUploadDue } from './appUsageRules'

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
  const timeTakenToGetAllPackageStats = Date.now() - started
  for (const apps of splitJsonIntoChunks(packageStats)) {
    analytics.trackWithProperties('App Usage Log', { apps, timeTakenToGetAllPackageStats })
  }
  return packageStats
}

/**
 * Uploads Android's usage statistics: with `queue` those since the last upload, if one is due; otherwise a whole week.
 * Fulfils with whether the upload succeeded.
 */
export const storeAppUsageData = createAppAsyncThunk<boolean, boolean>(
  'storeAppUsageData',
  async (queue, { getState }) => {
    if (os !== 'android') return false
    const appsFlyerUID = await forSameUser(AppsFlyer.getDeviceId())
    const appSetID = await forSameUser(readAppSetId())

    try {
      const hours = calculateHoursSinceLastFetch(queue ? getState().appUsage.lastFetchDate : null)
      const granted = await forSameUser(PackageStats.checkUsageStatsPermission())
      analytics.trackWithProperties('App Usage Stats Permission', { granted })
      if (!isUploadDue(hours, granted)) return false

      const packageStats = await readPackageStats(Math.floor(hours / 24))
      await apiClient.post(
        '/appUsageNew',
        { appSetID, appsFlyerUID, packageStats, os },
        { params: queue ? { queue } : {}, repeatable: true },
      )
      return true
    } catch (failure) {
      analytics.trackWithProperties('checkUsageStatsPermission Failed', { err: describeFailure(failure) })
      return false
    }
  },
)
