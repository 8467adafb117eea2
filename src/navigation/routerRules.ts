// Since version 7, `navigate` no longer returns to a route that is already open. These rules restore that for every
// navigator. The router hook is marked unstable, so the version is pinned and journeys/navigation.spec.ts tests it.
import type {
  CommonActions,
  DrawerNavigationState,
  NavigationAction,
  NavigationState,
  ParamListBase,
  Router,
  StackNavigationState,
} from '@react-navigation/native'

type Rules<State extends NavigationState> = <Action extends NavigationAction>(
  original: Router<State, Action>,
) => Partial<Router<State, Action>>

type Navigate = Extract<CommonActions.Action, { type: 'NAVIGATE' }>

type NestedState = NavigationState['routes'][number]['state']

export const isNavigate = (action: NavigationAction): action is Navigate => action.type === 'NAVIGATE'

/** True when `wanted` holds, on the way to its page in front, a route that has been closed since it was recorded. */
function reopensRoute(present: NestedState, wanted: NestedState): boolean {
  if (present?.stale !== false || wanted?.stale !== false) return false
  const openRoute = ({ key }: { key: string }) => present.routes.find((route) => route.key === key)
  const inFront = wanted.routes[wanted.index]
  // A route without a key is a new one, from the app's own reset.
  return (
    wanted.routes.some((route) => route.key && !openRoute(route)) ||
    reopensRoute(openRoute(inFront)?.state, inFront.state)
  )
}

export const stackRules: Rules<StackNavigationState<ParamListBase>> = (original) => ({
  getStateForAction(state, action, options) {
    // The browser's forward button resets to a recorded state. A phone has no such button: a closed page stays closed.
    if (action.type === 'RESET' && reopensRoute(state, action.payload as NestedState)) return null
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const next = original.getStateForAction(state, { ...action, payload: { ...action.payload, pop: true } }, options)
    if (next?.stale !== false || action.payload.params !== undefined) return next

    // Navigating back to a route by name alone keeps its parameters.
    const before = state.routes.find(({ key }) => key === next.routes[next.index].key)
    return before ? { ...next, routes: [...next.routes.slice(0, -1), before] } : next
  },
})

export const drawerRules: Rules<DrawerNavigationState<ParamListBase>> = (original) => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options)
    if (!isNavigate(action) || next?.stale !== false) return next
    // Navigating to the current route also closes the drawer.
    return { ...next, history: next.history.filter(({ type }) => type !== 'drawer') }
  },
})
