import type { LinkingOptions, NavigationState, PartialState } from '@react-navigation/native'
import { inBrowser } from '../utils/platform'

type State = NavigationState | Omit<PartialState<NavigationState>, 'stale'>

/** The open routes of each navigator, from the outermost in. Never their parameters. */
function trailOf(state: State | undefined): string[] {
  if (!state) return []
  const index = state.index ?? state.routes.length - 1
  const showsOne = state.type === 'tab' || state.type === 'drawer'
  const open = state.routes.slice(showsOne ? index : 0, index + 1)
  return [open.map(({ name }) => name).join('.'), ...trailOf(state.routes[index].state)]
}

/**
 * Makes the browser's back button act as the phone's back key. URLs are written but never read: a reload is a cold
 * start.
 */
export const browserHistory: LinkingOptions<ReactNavigation.RootParamList> = {
  enabled: inBrowser,
  prefixes: [],
  getStateFromPath: () => undefined,
  // With a single URL for everything, going back after a flow has closed would reopen it.
  getPathFromState: (state) => `/?at=${trailOf(state).join('/')}`,
}
