import { useNavigation } from '@react-navigation/native'
import { useAndroidDataUsageAccessExperiment } from '../../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import type { Routes } from '../../../hooks/navigation'
import { PackageStats } from '../../../native/PackageStats'
import { useAppStore } from '../../../store/hooks'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import { flashFailure } from '../../../utils/flash'
import { samePage } from '../../../utils/samePage'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'

/** How long a press waits for the phone or a partner. */
export const PRESS_TIMEOUT = 3 * SECOND

/**
 * Resolves to true if the caller may open the wall or game now. On Android without usage access or the playtime consent
 * it opens the gate, which leads on to the destination. If the check fails or times out, it says so.
 */
export function usePlaytimeGate() {
  const navigation = useNavigation()
  const store = useAppStore()
  const { isAndroidDataUsageAccessExperimentEnabled: isGated } = useAndroidDataUsageAccessExperiment()

  return async function passesGate(destination: Routes['OfferWallAndroidPlaytimeAccess']) {
    if (!isGated) return true
    const isHere = samePage()
    const hasAccess = await waitAtMost(PRESS_TIMEOUT, PackageStats.checkUsageStatsPermission()).catch(() => undefined)
    if (!isHere()) return false
    if (hasAccess === undefined) {
      flashFailure({ endsWithPage: true })
      return false
    }
    if (hasAccess && isGranted(store.getState().policyAuthorization, 'app_usage_data_playtime_rewards')) return true
    navigation.navigate('OfferWallAndroidPlaytimeAccess', destination)
    return false
  }
}
