import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { guarded } from '../../analytics/crashLog'
import { useOnePress } from '../../hooks/useOnePress'
import { Alert } from '../../native/Alert'
import { AppSettings } from '../../native/AppSettings'
import type { PermissionAnswer } from '../../native/Permissions'
import { Tracking } from '../../native/Tracking'
import { useAppDispatch } from '../../store/hooks'
import { trackConsent } from '../../store/policyAuthorization/consentEvents'
import { recordConsents } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { os } from '../../utils/platform'
import { sameUser } from '../../utils/sameUser'
import type { ConsentDraft } from './useConsentDraft'

const explainRefusal = () =>
  Alert.alert(
    'App Tracking Permission Required',
    'To enable personalized ads, you need to allow tracking in your device settings.',
    [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Open Settings', onPress: () => void guarded('openAppSettings', () => AppSettings.openAppSettings()) },
    ],
  )

/**
 * On iOS, personalised ads need the system's permission to track. Returns the handler that switches them, and withdraws
 * them at once when they are on without that permission.
 */
export function useTrackingRule(draft: ConsentDraft, source: string) {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const isFocused = useIsFocused()
  const areAdsOn = draft.isOn('personalized_ads')

  const optOut = useEffectEvent(async (status: PermissionAnswer) => {
    const same = sameUser()
    const refusals = [
      { policyName: 'personalized_ads', authorized: false },
      { policyName: 'precise_geo_data', authorized: false },
    ] as const
    draft.choose([...refusals])
    await dispatch(recordConsents([...refusals]))
    if (!same()) return
    for (const refusal of refusals) trackConsent(refusal, source, { reason: 'ATT not authorized', status })
  })

  useEffect(() => {
    if (os !== 'ios' || !areAdsOn || !isFocused) return
    let isCurrent = true
    void guarded('trackingStatus', async () => {
      const status = await Tracking.trackingStatus()
      if (isCurrent && status !== 'granted') await optOut(status)
    })
    return () => void (isCurrent = false)
  }, [areAdsOn, isFocused])

  async function obtainPermission() {
    const status = await Tracking.trackingStatus()
    // "denied" is the status of a user who has not been asked yet.
    if (status !== 'denied') return status
    draft.expectSystemPrompt()
    return Tracking.requestTracking()
  }

  const turnOnIfPermitted = press(async () => {
    const same = sameUser()
    const status = await obtainPermission().catch(() => 'unavailable')
    if (status === 'granted') draft.set(['personalized_ads'], true)
    else if (same()) void guarded('trackingAlert', explainRefusal)
  })

  return function handlePersonalizedAdsToggle(isOn: boolean) {
    if (isOn && os === 'ios') void turnOnIfPermitted()
    else draft.set(['personalized_ads'], isOn)
  }
}
