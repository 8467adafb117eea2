import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { analytics } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { runWhileActive } from '../../hooks/appStateEffects'
import { goTo, nav, type Destination } from '../../hooks/navigation'
import { closeInApp } from '../../native/openInApp'
import { askGate } from '../../store/dataGate/dataGateRules'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { followLinks } from '../../utils/linkQueue'
import { os } from '../../utils/platform'
import { sameUser } from '../../utils/sameUser'
import { useFreshChecklist } from '../Challenges/shared/useDataLinkChecklist'
import { useFreshClaims } from '../Claims/shared/useFreshClaims'
import { usePlayCountsLoad } from '../DailyGame/shared/usePlayCountsLoad'
import { startAdjoe } from '../Offers/shared/adjoe'
import { useOffersOnFocus } from '../Offers/shared/useOffersOnFocus'
import { routeDeepLink } from './deepLinkRouter'
import { fetchFeed, hasFeedFailures, retryFeed } from './feedFetches'

/** The home list's side effects: fetching, following deep links and identifying the user to partners. */
export function useFeedWork() {
  // Requested before their sections render: the skeleton waits for the claims and the offers, and the lower sections for
  // the checklist.
  const claimsLoad = useFreshClaims()
  useFreshChecklist()
  useOffersOnFocus()
  usePlayCountsLoad()
  useFeedFetches()
  useDeepLinks()
  usePartners()
  return { claimsLoad }
}

function useFeedFetches() {
  const dispatch = useAppDispatch()
  const isFirst = useRef(true)
  const hasFailures = useAppSelector(hasFeedFailures)

  useFocusEffect(
    useCallback(() => {
      let isFocus = true
      return runWhileActive(
        () => {
          dispatch(fetchFeed({ isFirst: isFirst.current, isFocus }))
          isFirst.current = isFocus = false
        },
        { eachDay: true },
      )
    }, [dispatch]),
  )
  useFocusEffect(
    useCallback(() => (hasFailures ? runWhileActive(() => dispatch(retryFeed())) : undefined), [dispatch, hasFailures]),
  )
}

function useDeepLinks() {
  useEffect(
    () =>
      followLinks((params) => {
        const { events, destination } = routeDeepLink(params)
        for (const event of events) analytics.trackWithProperties(...event)
        if (destination) void openLinkedPage(destination)
      }),
    [],
  )
}

/** A web page that was left open would cover it. Whatever waited for that page's closing goes first. */
async function openLinkedPage(destination: Destination) {
  const same = sameUser()
  await closeInApp()
  if (same()) goTo(nav, destination)
}

function usePartners() {
  const id = useAppSelector(({ auth }) => auth.currentUser.id)
  const birthday = useAppSelector(({ auth }) => auth.currentUser.birthday)
  const gender = useAppSelector(({ auth }) => auth.currentUser.gender)
  const hasPersonalizedAds = useAppSelector(({ policyAuthorization }) => policyAuthorization.personalized_ads === true)
  const mayMeasurePlaytime = useAppSelector((state) => askGate(state, 'playtime', { userId: id }) === 'yes')

  useEffect(() => {
    if (os === 'android' && mayMeasurePlaytime) void startAdjoe({ id, birthday, gender }, hasPersonalizedAds)
  }, [mayMeasurePlaytime, id, birthday, gender, hasPersonalizedAds])

  useEffect(() => {
    void logAppsFlyerEvent('ViewTaskList').then(() => logFirebaseEvent('ViewTaskList'))
  }, [id, birthday, gender, hasPersonalizedAds])
}
