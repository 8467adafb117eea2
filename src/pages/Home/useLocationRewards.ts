import { useEffect, useState } from 'react'
import { nav } from '../../hooks/navigation'
import { Inmarket } from '../../native/Inmarket'
import { os } from '../../utils/platform'
import { SECOND } from '../../utils/time'
import { subscribeAll } from './sessionEffects/subscribeAll'

const ANDROID_SUCCESS_DELAY = 2 * SECOND

/** Whether the location-offers service shows a reward over the app. The success page follows each one. */
export function useLocationRewards() {
  const [isShown, setShown] = useState(false)

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const openSuccess = () => nav.navigate('LocationRewardsSuccess')

    function onLocationRewardsDismissed() {
      setShown(false)
      clearTimeout(timer)
      if (os === 'ios') openSuccess()
      else timer = setTimeout(openSuccess, ANDROID_SUCCESS_DELAY)
    }

    const unsubscribe = subscribeAll(
      () => Inmarket.onLocationRewardsShown(() => setShown(true)),
      () => Inmarket.onLocationRewardsDismissed(onLocationRewardsDismissed),
    )
    return () => {
      unsubscribe()
      clearTimeout(timer)
    }
  }, [])

  return isShown
}
