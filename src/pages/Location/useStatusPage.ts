import { useCallback, useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { trackPushFailure } from '../../analytics/pushFailure'
import { useStack } from '../../hooks/navigation'
import { useCheck } from '../../hooks/useCheck'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { getPlatformAPILevel } from '../../native/permissionChecks'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { removeActivation } from '../../store/location/locationActivation'
import { requestLocation, requestPush } from '../../store/location/locationPermissions'
import { hasRefusedLocation } from '../../store/location/locationRules'
import { startStatusVisit, type DetailedStatus } from '../../store/location/statusVisit'
import { showFlash } from '../../utils/flash'
import { os } from '../../utils/platform'
import { UserLeftError } from '../../utils/sameUser'
import { alertLocationRefused, alertPushRefused, alwaysOption, confirm, openSettings, SETTINGS } from './locationAlerts'

const UNCHECKED: DetailedStatus = { isActive: false, hasActivated: false, hasLocation: false, hasPush: false }
const TURN_OFF = 'Turn off Location Rewards'
const NOT_REMOVED = `Your phone's storage is full. Please free some space, then press “${TURN_OFF}” again.`

/** The status of location rewards, checked at each focus and each return to the app, and the ways to change it. */
export function useStatusPage() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { post } = useConsentPosts()
  const [visit] = useState(startStatusVisit)
  const [hasTurnedOnLocation, setTurnedOnLocation] = useState(false)
  const load = useCheck(
    useCallback(async () => {
      const found = await dispatch(visit.check())
      setTurnedOnLocation(false)
      return found
    }, [dispatch, visit]),
  )
  const status = load.data ?? UNCHECKED
  const hasRefused = useAppSelector(hasRefusedLocation)

  useEffect(() => analytics.track('Open Location Rewards Status'), [])

  async function turnOnLocation() {
    analytics.track('Location Rewards Status Turn on Location')
    if (await requestLocation('locationAlways')) return setTurnedOnLocation(true)
    const suffix = os === 'android' && getPlatformAPILevel() !== 'android9' ? ' ' : ''
    await alertLocationRefused(alwaysOption(), suffix, SETTINGS)
  }

  async function turnOnPush() {
    analytics.track('Location Rewards Status Turn on Push')
    try {
      if (!(await dispatch(requestPush()))) await alertPushRefused()
    } catch (failure) {
      if (!(failure instanceof UserLeftError)) trackPushFailure('Error enabling push notification', failure)
    }
  }

  async function turnOff() {
    if (!(await confirm(TURN_OFF, 'Go to Settings and turn off location access for Zuvi', { text: 'Settings' }))) return
    analytics.track(TURN_OFF)
    visit.markTurnedOff()
    void post([{ policyName: 'precise_geo_data', authorized: false }])
    await removeActivation().catch(() => showFlash({ message: NOT_REMOVED, type: 'danger' }))
    stack.goBack()
    await openSettings()
  }

  return {
    ...status,
    isActive: status.isActive && !hasRefused,
    /** The permissions are there, but the consent was withdrawn. */
    needsConsent: status.isActive && hasRefused,
    hasLocation: status.hasLocation || hasTurnedOnLocation,
    load,
    turnOnLocation,
    turnOnPush,
    turnOff,
  }
}
