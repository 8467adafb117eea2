import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { useAndroidDataUsageAccessExperiment } from '../../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { PackageStats } from '../../../native/PackageStats'
import { useAppStore } from '../../../store/hooks'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import type { RootState } from '../../../store/rootReducer'
import { os } from '../../../utils/platform'
import { sameUser } from '../../../utils/sameUser'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { openAdjoeWall, openBesitosWall } from './openOfferWall'

export type GameWall = 'adjoe' | 'besitos'

/** The prefix of a screen's event names. */
type EventPrefix = '[CashoutMargin]' | '[Offerwall]' | '[AndroidDataUsageAccessSuccess]'

/** How long a press waits for the phone or a partner. */
const PRESS_TIMEOUT = 3 * SECOND

export async function openAdjoeOfferWall(prefix: EventPrefix, { auth, policyAuthorization }: RootState) {
  analytics.track(`${prefix} AdJoe Clicked`)
  try {
    await openAdjoeWall(auth.currentUser, policyAuthorization)
    if (os === 'android') analytics.track(`${prefix} AdJoe Shown`)
  } catch (failure) {
    analytics.trackWithProperties(`${prefix} AdJoe Error`, { err: JSON.stringify(describeFailure(failure)) })
  }
}

export function openBesitosOfferWall(prefix: EventPrefix, { auth }: RootState) {
  analytics.track(`${prefix} Besitos Clicked`)
  openBesitosWall(auth.currentUser.id)
}

/** A permission check that fails or times out counts as "no". */
async function mayCountPlaytime({ policyAuthorization }: RootState) {
  const hasAccess = await waitAtMost(PRESS_TIMEOUT, PackageStats.checkUsageStatsPermission()).catch(() => false)
  return hasAccess === true && isGranted(policyAuthorization, 'app_usage_data_playtime_rewards')
}

/**
 * The press handler for a partner's offer wall. On Android it opens the usage-access gate first, if that is still
 * needed.
 */
export function useWallPress(prefix: EventPrefix) {
  const navigation = useNavigation()
  const store = useAppStore()
  const press = useOnePress()
  const { isAndroidDataUsageAccessExperimentEnabled: isGated } = useAndroidDataUsageAccessExperiment()

  return press(async (type: GameWall) => {
    const same = sameUser()
    const mayEnter = !isGated || (await mayCountPlaytime(store.getState()))
    if (!same() || !navigation.isFocused()) return
    if (!mayEnter) navigation.navigate('OfferWallAndroidPlaytimeAccess', { type })
    else if (type === 'adjoe') await waitAtMost(PRESS_TIMEOUT, openAdjoeOfferWall(prefix, store.getState()))
    else openBesitosOfferWall(prefix, store.getState())
  })
}
