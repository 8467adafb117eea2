import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import type { ConnectionError } from './connectionErrors'
import { usePendingConnectionsDrawer } from './usePendingConnectionsDrawer'

/** Brings the drawer back with the errors that remain, and keeps it off any page that covers this one. */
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
