import { useEffect, useState } from 'react'
import { nav } from '../../hooks/navigation'
import { Inmarket } from '../../native/Inmarket'
import { getLocationRewardsPoints } from '../../native/permissionChecks'
import { getCurrentUser } from '../../store/auth/authOperations'
import { fresh } from '../../store/freshFetch'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { showFlash } from '../../utils/flash'
import { os } from '../../utils/platform'
import { samePage } from '../../utils/samePage'
import { SECOND } from '../../utils/time'
import { subscribeAll } from './sessionEffects/subscribeAll'

const ANDROID_SUCCESS_DELAY = 2 * SECOND

/**
 * Whether the location-offers service shows a reward over the app. The success page follows each one; a user who has
 * moved on by then gets a message.
 */
export function useLocationRewards() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const [isShown, setShown] = useState(false)

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const openSuccess = () => nav.navigate('LocationRewardsSuccess')

    function flashSuccess() {
      const points = getLocationRewardsPoints(store.getState().auth.currentUser)
      showFlash({ message: `You just earned ${points} pts from Location Rewards!`, type: 'success' })
      void dispatch(fresh(getCurrentUser()))
    }

    function onLocationRewardsDismissed() {
      setShown(false)
      clearTimeout(timer)
      if (os === 'ios') return openSuccess()
      const isHere = samePage()
      timer = setTimeout(() => (isHere() ? openSuccess() : flashSuccess()), ANDROID_SUCCESS_DELAY)
    }

    const unsubscribe = subscribeAll(
      () => Inmarket.onLocationRewardsShown(() => setShown(true)),
      () => Inmarket.onLocationRewardsDismissed(onLocationRewardsDismissed),
    )
    return () => {
      unsubscribe()
      clearTimeout(timer)
    }
  }, [dispatch, store])

  return isShown
}
