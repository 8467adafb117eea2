import { useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import type { NativeOffer } from '../../../api/records/offers'
import {
  useNativeGamesIosAttNudgeExperiment,
  useNativeOfferAttNudgeHook,
} from '../../../hooks/experiments/useNativeGamesIosAttNudgeExperiment'
import { useParams } from '../../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { AdvertisingId } from '../../../native/AdvertisingId'
import { useAppDispatch } from '../../../store/hooks'
import { incrementGameAttNudge, incrementZuviAttNudge } from '../../../store/localStorage/localStorageSection'
import { getOfferById } from '../../../store/offers/offersOperations'
import { samePage } from '../../../utils/samePage'
import { waitAtMost } from '../../../utils/timeouts'
import { openLinkInDeviceBrowser, startProperties } from '../shared/openLinkInDeviceBrowser'
import { PRESS_TIMEOUT, usePlaytimeGate } from '../shared/usePlaytimeGate'

const COUNT_NUDGE = { AttNudgeZuvi: incrementZuviAttNudge, AttNudgeGame: incrementGameAttNudge }

/** The start button's handler: the platform's gate, then the link. The offer is fetched once when the user is back. */
export function useStartOffer() {
  const { offerId, source, offerPosition, searchTerm, filteredCategories } = useParams<'NativeOfferDetailsPage'>()
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const passesGate = usePlaytimeGate()
  const { isNativeGamesIosAttNudgeExperimentEnabled: hasNudges } = useNativeGamesIosAttNudgeExperiment()
  const { shouldShowZuviAttNudge, shouldShowGameAttNudge } = useNativeOfferAttNudgeHook()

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
      const advertising = await waitAtMost(PRESS_TIMEOUT, AdvertisingId.read())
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
    const isHere = samePage()
    const click = { offer, offerPosition, source }

    if (!(await passesGate({ type: 'native', ...click }))) return

    if (hasNudges && offer.type === 'game' && !offer.inProgress) {
      const nudge = await dueNudge()
      if (!isHere()) return
      if (nudge) {
        dispatch(COUNT_NUDGE[nudge]())
        return navigation.navigate(nudge, click)
      }
    }

    await openLinkInDeviceBrowser(offer, source, {
      ...startProperties(offer),
      offerPosition,
      searchTerm,
      filteredCategories,
    })
  }
}
