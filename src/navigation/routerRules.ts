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
  TabNavigationState,
} from '@react-navigation/native'
import { nav } from '../hooks/navigation'

type Rules<State extends NavigationState> = <Action extends NavigationAction>(
  original: Router<State, Action>,
) => Partial<Router<State, Action>>

type Navigate = Extract<CommonActions.Action, { type: 'NAVIGATE' }>

/** What a page changes in itself, covered or not. */
const OWN_CHANGES = ['SET_PARAMS', 'REPLACE_PARAMS']

function isInFront(page: string) {
  let state: NestedState = nav.getRootState()
  while (state) {
    const route: { key?: string; state?: NestedState } = state.routes[state.index ?? 0]
    if (route.key === page) return true
    state = route.state
  }
  return false
}

/** The page has been covered or closed, usually during an `await`, and must not move the one in front. */
function comesTooLate({ type, source, target }: NavigationAction) {
  // The stack itself reports the end of a swipe back, with a target.
  const isSwipe = type === 'POP' && target !== undefined
  return source !== undefined && !isSwipe && !OWN_CHANGES.includes(type) && !isInFront(source)
}

const ignored = new WeakSet<NavigationAction>()

/** Ignores the navigation of pages that are not in front. */
const onlyFromFront =
  <State extends NavigationState>(rules: Rules<State>): Rules<State> =>
  (original) => {
    const ruled = { ...original, ...rules(original) }
    return {
      ...ruled,
      getStateForAction(state, action, options) {
        if (!comesTooLate(action)) return ruled.getStateForAction(state, action, options)
        ignored.add(action)
        return state
      },
      shouldActionChangeFocus: (action) => !ignored.has(action) && ruled.shouldActionChangeFocus(action),
    }
  }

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

export const stackRules = onlyFromFront<StackNavigationState<ParamListBase>>((original) => ({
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
}))

export const tabRules = onlyFromFront<TabNavigationState<ParamListBase>>(() => ({}))

export const drawerRules = onlyFromFront<DrawerNavigationState<ParamListBase>>((original) => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options)
    if (!isNavigate(action) || next?.stale !== false) return next
    // Navigating to the current route also closes the drawer.
    return { ...next, history: next.history.filter(({ type }) => type !== 'drawer') }
  },
}))
