import { NavigationContainer, type NavigationAction } from '@react-navigation/native'
import { useRef, type PropsWithChildren } from 'react'
import { analytics } from '../analytics/analytics'
import { nav, OPEN_NAMED_ROUTE } from '../hooks/navigation'
import { useAppStore } from '../store/hooks'
import type { RootState } from '../store/rootReducer'
import { inBrowser } from '../utils/platform'
import { readPageWith } from '../utils/samePage'
import { browserHistory } from './browserHistory'
import { openPlace } from './openPlace'
import { placeBelowHome, placeNamedOutside } from './places'
import { selectRootRoutes } from './rootStacks'
import { isNavigate } from './routerRules'
import { reportUnhandled } from './unhandledNavigation'

readPageWith(() => (nav.isReady() ? nav.getCurrentRoute()?.key : undefined))

/** The navigation container: tracks screen views, and handles the actions that no navigator handled. */
export function Container({ children }: PropsWithChildren) {
  const store = useAppStore()
  const lastSeen = useRef<string>(undefined)

  function trackScreenView() {
    const name = nav.getCurrentRoute()?.name
    const from = lastSeen.current
    lastSeen.current = name
    if (name && name !== from) analytics.trackWithProperties(`View ${name}`, { from })
  }

  return (
    <NavigationContainer
      ref={nav}
      linking={browserHistory}
      documentTitle={{ enabled: false }}
      onReady={() => void (lastSeen.current = nav.getCurrentRoute()?.name)}
      onStateChange={trackScreenView}
      onUnhandledAction={(action) => handle(action, store.getState())}
    >
      {children}
    </NavigationContainer>
  )
}

function handle(action: NavigationAction, state: RootState) {
  const routes = selectRootRoutes(state)
  if (isNavigate(action)) {
    const place = placeBelowHome(routes, action.payload.name)
    if (place) openPlace(place, action.payload.params)
    else reportUnhandled(action)
  } else if (action.type === OPEN_NAMED_ROUTE) {
    const { name, screen } = action.payload as Record<string, unknown>
    const place = placeNamedOutside(routes, name, screen)
    if (place && (place.route.opensFromOutside?.(state) ?? true)) openPlace(place)
  } else if (action.type === 'RESET' && inBrowser) {
    // The browser went to an entry whose root stack or page is gone.
    history.back()
  } else {
    reportUnhandled(action)
  }
}
