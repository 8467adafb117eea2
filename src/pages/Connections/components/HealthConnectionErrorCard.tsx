import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import appleHealthInError from '../../../assets/Health/AppleHealthIconErrorBg.png'
import appleHealth from '../../../assets/Health/AppleHealthIconStripped.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import googleFitInError from '../../../assets/Health/GoogleFitIconError.png'
import { nav } from '../../../hooks/navigation'
import { getIsGoogleFitLocallyLinked } from '../../../store/health/healthAccessOperations'
import {
  disconnectAppleHealthKitConnection,
  disconnectGoogleFitConnection,
  getHealthSources,
} from '../../../store/health/healthOperations'
import { getHealthConnectionStatus, isLinkedOnServer } from '../../../store/health/healthRules'
import { useAppDispatch, useAppSelector, useAppStore } from '../../../store/hooks'
import { os } from '../../../utils/platform'
import { openManagement } from '../repairs'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

const PLATFORMS = {
  ios: {
    accountType: 'apple_health',
    title: 'Apple Health',
    icon: appleHealth,
    image: appleHealthInError,
    controlLabel: 'Fix Error',
    reward: 'healthkit_weekly',
    disconnect: disconnectAppleHealthKitConnection,
    relink: () => nav.navigate('AppleHealth', { screen: 'AppleHealthError', params: { optInFlow: false } }),
  },
  android: {
    accountType: 'google_fit',
    title: 'Google Fit',
    icon: googleFit,
    image: googleFitInError,
    controlLabel: 'Re-link',
    reward: 'googlefit_weekly',
    disconnect: disconnectGoogleFitConnection,
    relink: () => nav.navigate('GoogleFit', { screen: 'GoogleFitError', params: { optInFlow: false } }),
  },
} as const

export function HealthConnectionErrorCard() {
  const { accountType, title, icon, image, controlLabel, reward, disconnect, relink } = PLATFORMS[os]
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const weeklyPoints = useAppSelector((state) => state.pointsSystem.pointsSystemMap[reward] ?? 0)
  const hasRecovered = useAppSelector(
    ({ health }) =>
      os === 'android' && getHealthConnectionStatus(health.sources, health.googleFitLocallyLinked) !== 'ERROR',
  )

  useFocusEffect(
    useCallback(() => {
      void dispatch(getHealthSources())
      if (os === 'android') void dispatch(getIsGoogleFitLocallyLinked())
    }, [dispatch]),
  )

  function unlink() {
    if (isLinkedOnServer(store.getState().health.sources)) void dispatch(disconnect())
  }

  const fix = () => openManagement({ accountType, title, image, earns: `${weeklyPoints} pts/week`, unlink, relink })

  return (
    !hasRecovered && <UnifiedConnectionErrorCard title={title} icon={icon} controlLabel={controlLabel} onFix={fix} />
  )
}
