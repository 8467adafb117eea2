import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import appleHealthInError from '../../../assets/Health/AppleHealthIconErrorBg.png'
import appleHealth from '../../../assets/Health/AppleHealthIconStripped.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import googleFitInError from '../../../assets/Health/GoogleFitIconError.png'
import { useLoad } from '../../../hooks/useLoad'
import { getIsGoogleFitLocallyLinked } from '../../../store/health/healthAccessOperations'
import { getHealthSources } from '../../../store/health/healthOperations'
import { healthPlatform, healthStatusOf } from '../../../store/health/healthPlatforms'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { os } from '../../../utils/platform'
import { manageHealth } from '../management/openManagement'
import { FixSource, trackFix } from '../shared/repairs'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

const LOOKS = {
  ios: { icon: appleHealth, image: appleHealthInError, controlLabel: 'Fix Error' },
  android: { icon: googleFit, image: googleFitInError, controlLabel: 'Re-link' },
} as const

export function HealthConnectionErrorCard() {
  const { accountType, name } = healthPlatform()
  const { icon, image, controlLabel } = LOOKS[os]
  const dispatch = useAppDispatch()
  const hasRecovered = useAppSelector((state) => os === 'android' && healthStatusOf(state) !== 'ERROR')

  useLoad(getHealthSources)
  useFocusEffect(
    useCallback(() => {
      if (os === 'android') void dispatch(getIsGoogleFitLocallyLinked())
    }, [dispatch]),
  )

  function fix() {
    trackFix(FixSource.MANAGEMENT_CARD, accountType)
    dispatch(manageHealth(image, FixSource.MANAGEMENT_CARD))
  }

  return (
    !hasRecovered && <UnifiedConnectionErrorCard title={name} icon={icon} controlLabel={controlLabel} onFix={fix} />
  )
}
