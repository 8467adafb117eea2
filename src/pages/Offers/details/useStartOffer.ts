import { useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import type { NativeOffer } from '../../../api/records/offers'
import { useAndroidDataUsageAccessExperiment } from '../../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import {
  useNativeGamesIosAttNudgeExperiment,
  useNativeOfferAttNudgeHook,
} from '../../../hooks/experiments/useNativeGamesIosAttNudgeExperiment'
import { useParams } from '../../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { AdvertisingId } from '../../../native/AdvertisingId'
import { PackageStats } from '../../../native/PackageStats'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { incrementGameAttNudge, incrementZuviAttNudge } from '../../../store/localStorage/localStorageSection'
import { getOfferById } from '../../../store/offers/offersOperations'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import { sameUser } from '../../../utils/sameUser'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { openOfferLink } from '../shared/openOfferLink'

/** How long a press waits for the phone. */
const PRESS_LIMIT = 3 * SECOND

const COUNT_NUDGE = { AttNudgeZuvi: incrementZuviAttNudge, AttNudgeGame: incrementGameAttNudge }

/** The start button's handler: the platform's gate, then the link. The offer is fetched once when the user is back. */
export function useStartOffer() {
  const { offerId, source, offerPosition, searchTerm, filteredCategories } = useParams<'NativeOfferDetailsPage'>()
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const { isAndroidDataUsageAccessExperimentEnabled: isGated } = useAndroidDataUsageAccessExperiment()
  const { isNativeGamesIosAttNudgeExperimentEnabled: hasNudges } = useNativeGamesIosAttNudgeExperiment()
  const { shouldShowZuviAttNudge, shouldShowGameAttNudge } = useNativeOfferAttNudgeHook()
  const hasConsent = useAppSelector((state) => isGranted(state.policyAuthorization, 'app_usage_data_playtime_rewards'))

  const linkOutPending = useRef(false)
  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (!linkOutPending.current) return
      linkOutPending.current = false
      void dispatch(getOfferById({ id: offerId }))
    }, [dispatch, offerId]),
  )

  async function dueNudge() {
    try {
      const advertising = await waitAtMost(PRESS_LIMIT, AdvertisingId.read())
      if (advertising?.isAdTrackingLimited) return shouldShowZuviAttNudge ? 'AttNudgeZuvi' : undefined
      return advertising && shouldShowGameAttNudge ? 'AttNudgeGame' : undefined
    } catch (failure) {
      analytics.trackWithProperties('[OfferWall] Native Offer ATT Nudge IDFA Error', {
        error: describeFailure(failure),
      })
    }
  }

  return async function startOffer(offer: NativeOffer) {
    linkOutPending.current = true
    const same = sameUser()
    const hasLeft = () => !same() || !navigation.isFocused()
    const click = { offer, offerPosition, source }

    if (isGated) {
      const hasAccess = await waitAtMost(PRESS_LIMIT, PackageStats.checkUsageStatsPermission()).catch(() => undefined)
      if (hasAccess === undefined || hasLeft()) return
      if (!hasAccess || !hasConsent)
        return navigation.navigate('OfferWallAndroidPlaytimeAccess', { type: 'native', ...click })
    }

    if (hasNudges && offer.type === 'game' && !offer.inProgress) {
      const nudge = await dueNudge()
      if (hasLeft()) return
      if (nudge) {
        dispatch(COUNT_NUDGE[nudge]())
        return navigation.navigate(nudge, click)
      }
    }

    await openOfferLink(offer, source, {
      isBoosted: offer.boostDetails?.isBoosted,
      boostMultiplier: offer.boostDetails?.boostMultiplier,
      offerStatus: offer.inProgress ? 'in_progress' : 'new',
      offerPosition,
      searchTerm,
      filteredCategories,
    })
  }
}
