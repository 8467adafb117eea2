import { useCallback, useState } from 'react'
import { useAppSelector } from '../store/hooks'
import { checkLocationStatus } from '../store/location/locationStatus'
import { useAppStateAwareFocusEffect } from './useAppStateAwareFocusEffect'

/** The status of location rewards, checked whenever the screen gains focus. */
export function useLocationUpdate(): [isActive: boolean, hasActivated: boolean, isLoading: boolean] {
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const [status, setStatus] = useState({ isActive: false, hasActivated: false, isLoading: true })

  useAppStateAwareFocusEffect(
    useCallback(() => {
      const setLoading = (isLoading: boolean) => setStatus((last) => ({ ...last, isLoading }))
      setLoading(true)
      checkLocationStatus(userId, (found) => setStatus({ ...found, isLoading: false })).catch(() => setLoading(false))
    }, [userId]),
  )

  return [status.isActive, status.hasActivated, status.isLoading]
}
