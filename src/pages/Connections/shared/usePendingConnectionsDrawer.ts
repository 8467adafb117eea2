import { createContext, useContext } from 'react'
import type { DrawerState } from '../drawerRules'
import type { ConnectionError } from './connectionErrors'

type Drawer = DrawerState & {
  /** Starts a session. */
  openDrawer: (errors: ConnectionError[]) => void
  /** The session goes on. */
  closeDrawer: () => void
  /** The drawer stays closed until it is opened again. */
  endErrorSession: () => void
  checkAndRestoreSession: (errors: ConnectionError[]) => void
}

export const PendingConnectionsDrawerContext = createContext<Drawer | null>(null)

export function usePendingConnectionsDrawer() {
  const drawer = useContext(PendingConnectionsDrawerContext)
  if (!drawer) throw new Error('usePendingConnectionsDrawer must be used within a PendingConnectionsDrawerProvider')
  return drawer
}
