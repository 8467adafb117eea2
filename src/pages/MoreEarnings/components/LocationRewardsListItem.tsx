import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { onReturnToApp } from '../../../hooks/appStateEffects'
import { checkLocationRewardsStatus } from '../../../native/permissionChecks'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { hasActivatedLocationRewards } from '../../../store/location/locationActivation'
import { hasRefusedLocation } from '../../../store/location/locationRules'
import { startLocationOffers } from '../../../store/location/locationTracking'
import { sameUser } from '../../../utils/sameUser'
import { ActivatedCard, EarningCard } from './EarningCard'

const TITLE = 'Location Rewards'

export function LocationRewardsListItem() {
  const navigation = useNavigation()
  const { isUsable, isActivated } = useLocationStatus()
  const hasRefused = useAppSelector(hasRefusedLocation)

  if (isActivated) {
    return (
      <ActivatedCard
        title={TITLE}
        works={isUsable && !hasRefused}
        onPress={() => navigation.navigate('LocationRewardsStatus')}
      />
    )
  }
  return (
    <EarningCard
      earnings="1K"
      earningsType="PTS"
      description={TITLE}
      details="Up to 1,000 pts/month"
      buttonText="Activate"
      onPress={() => navigation.navigate('LocationRewards')}
    />
  )
}

/** Checks at each visit and each return to the app, and starts the location service whenever it may run. */
function useLocationStatus() {
  const dispatch = useAppDispatch()
  const [status, setStatus] = useState({ isUsable: false, isActivated: false })
  const wasUsable = useRef(false)

  const check = useCallback(() => {
    void guarded('checkLocationRewards', async () => {
      const same = sameUser()
      const isUsable = await checkLocationRewardsStatus()
      const isActivated = await hasActivatedLocationRewards()
      if (!same()) return
      if (isUsable !== wasUsable.current) analytics.track(`Location Rewards ${isUsable ? 'Enabled' : 'Disabled'}`)
      wasUsable.current = isUsable
      setStatus({ isUsable, isActivated })
      if (isUsable) void dispatch(startLocationOffers('Start Location Rewards'))
    })
  }, [dispatch])

  useFocusEffect(check)
  useEffect(() => onReturnToApp(check), [check])
  return status
}
