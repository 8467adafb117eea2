import { useCallback, useState } from 'react'
import { useAppDispatch } from '../store/hooks'
import { checkLocationStatus } from '../store/location/locationStatus'
import { useAppStateAwareFocusEffect } from './useAppStateAwareFocusEffect'

/** The status of location rewards, checked whenever the screen gains focus. */
export function useLocationUpdate(): [isActive: boolean, hasActivated: boolean, isLoading: boolean] {
  const dispatch = useAppDispatch()
  const [status, setStatus] = useState({ isActive: false, hasActivated: false, isLoading: true })

  useAppStateAwareFocusEffect(
    useCallback(() => {
      const setLoading = (isLoading: boolean) => setStatus((last) => ({ ...last, isLoading }))
      setLoading(true)
      dispatch(checkLocationStatus((found) => setStatus({ ...found, isLoading: false }))).catch(() => setLoading(false))
    }, [dispatch]),
  )

  return [status.isActive, status.hasActivated, status.isLoading]
}
