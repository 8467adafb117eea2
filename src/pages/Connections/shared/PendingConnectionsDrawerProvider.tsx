import { useEffect, useMemo, useState, type PropsWithChildren } from 'react'
import { useAppSelector } from '../../../store/hooks'
import { DISMISSED, DRAWER_AT_START, hidden, opened, restored } from '../drawerRules'
import type { ConnectionError } from './connectionErrors'
import { PendingConnectionsDrawerContext } from './usePendingConnectionsDrawer'

/** Holds the session of the "Pending connections" drawer. `PendingConnectionsDrawer` renders it. */
export function PendingConnectionsDrawerProvider({ children }: PropsWithChildren) {
  const [state, setState] = useState(DRAWER_AT_START)

  const userId = useAppSelector(({ auth }) => auth.currentUser.id)
  useEffect(() => () => setState(DRAWER_AT_START), [userId])

  const operations = useMemo(
    () => ({
      openDrawer: (errors: ConnectionError[]) => setState(opened(errors)),
      closeDrawer: () => setState(hidden),
      endErrorSession: () => setState(DISMISSED),
      checkAndRestoreSession: (errors: ConnectionError[]) => setState((last) => restored(last, errors)),
    }),
    [],
  )
  const drawer = useMemo(() => ({ ...state, ...operations }), [state, operations])

  return <PendingConnectionsDrawerContext value={drawer}>{children}</PendingConnectionsDrawerContext>
}
