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

/** What the names of a place's events begin with. */
type EventPrefix = '[CashoutMargin]' | '[Offerwall]'

/** How long a press waits for the phone or a partner. */
const PRESS_LIMIT = 3 * SECOND

async function openAdjoeOfferWall(prefix: EventPrefix, { auth, policyAuthorization }: RootState) {
  analytics.track(`${prefix} AdJoe Clicked`)
  try {
    await openAdjoeWall(auth.currentUser, policyAuthorization)
    if (os === 'android') analytics.track(`${prefix} AdJoe Shown`)
  } catch (failure) {
    analytics.trackWithProperties(`${prefix} AdJoe Error`, { err: JSON.stringify(describeFailure(failure)) })
  }
}

function openBesitosOfferWall(prefix: EventPrefix, { auth }: RootState) {
  analytics.track(`${prefix} Besitos Clicked`)
  openBesitosWall(auth.currentUser.id)
}

/** A question that fails or is never answered counts as "no". */
async function mayCountPlaytime({ policyAuthorization }: RootState) {
  const hasAccess = await waitAtMost(PRESS_LIMIT, PackageStats.checkUsageStatsPermission()).catch(() => false)
  return hasAccess === true && isGranted(policyAuthorization, 'app_usage_data_playtime_rewards')
}

/** The press on a partner's wall. On Android it leads through the usage-access gate while that has something to ask. */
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
    else if (type === 'adjoe') await waitAtMost(PRESS_LIMIT, openAdjoeOfferWall(prefix, store.getState()))
    else openBesitosOfferWall(prefix, store.getState())
  })
}
