import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import type { Consents } from '../../../api/records/consents'
import type { CurrentUser } from '../../../api/records/user'
import { useAndroidDataUsageAccessExperiment } from '../../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { PackageStats } from '../../../native/PackageStats'
import { useAppDispatch, useAppStore } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { formatOfferResponseForAnalytics } from '../../../store/offers/offersRules'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import { os } from '../../../utils/platform'
import { forSameUser } from '../../../utils/sameUser'
import { atMost, SECOND } from '../../../utils/time'
import { openAdjoeWall, openBesitosWall } from '../../Offers/shared/openOfferWall'

export type QuickWall = 'adjoe' | 'besitos'

const ACCESS_QUERY_LIMIT = 5 * SECOND

/** Fetches the offers, and tracks `event` if the answer is a fresh one. */
export function useNudgeOffers(event: string, isWanted = true) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (!isWanted) return
    void dispatch(getOffers()).then((action) => {
      if (!getOffers.fulfilled.match(action)) return
      analytics.trackWithProperties(event, { offers: formatOfferResponseForAnalytics(action.payload) })
    })
  }, [dispatch, event, isWanted])
}

async function openAdjoeOfferWall(user: CurrentUser, consents: Consents) {
  analytics.track('[CashoutMargin] AdJoe Clicked')
  try {
    await openAdjoeWall(user, consents)
    if (os === 'android') analytics.track('[CashoutMargin] AdJoe Shown')
  } catch (failure) {
    analytics.trackWithProperties('[CashoutMargin] AdJoe Error', { err: JSON.stringify(describeFailure(failure)) })
  }
}

function openBesitosOfferWall(user: CurrentUser) {
  analytics.track('[CashoutMargin] Besitos Clicked')
  openBesitosWall(user.id)
}

/** Undefined when the phone does not tell. */
const hasUsageAccess = () =>
  atMost(ACCESS_QUERY_LIMIT, forSameUser(PackageStats.checkUsageStatsPermission())).catch(() => undefined)

/** The press on a partner's wall. On Android it leads through the usage-access gate while that has something to ask. */
export function useQuickWalls() {
  const navigation = useNavigation()
  const store = useAppStore()
  const press = useOnePress()
  const { isAndroidDataUsageAccessExperimentEnabled: isGated } = useAndroidDataUsageAccessExperiment()

  return press(async (type: QuickWall) => {
    const { auth, policyAuthorization: consents } = store.getState()
    if (isGated) {
      const hasAccess = await hasUsageAccess()
      if (hasAccess === undefined) return
      if (!hasAccess || !isGranted(consents, 'app_usage_data_playtime_rewards')) {
        return navigation.navigate('OfferWallAndroidPlaytimeAccess', { type })
      }
    }
    if (type === 'adjoe') void openAdjoeOfferWall(auth.currentUser, consents)
    else openBesitosOfferWall(auth.currentUser)
  })
}
