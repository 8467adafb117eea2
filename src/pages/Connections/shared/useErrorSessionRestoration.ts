import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import type { ConnectionError } from './connectionErrors'
import { usePendingConnectionsDrawer } from './usePendingConnectionsDrawer'

/** Reopens the drawer with the remaining errors, and hides it while another page covers this one. */
export function useErrorSessionRestoration(errors: ConnectionError[]) {
  const { checkAndRestoreSession, closeDrawer } = usePendingConnectionsDrawer()
  const isFocused = useIsFocused()
  const restore = useEffectEvent(() => checkAndRestoreSession(errors))

  useEffect(() => {
    if (!isFocused) return
    restore()
    return closeDrawer
  }, [isFocused, errors.length, closeDrawer])
}
