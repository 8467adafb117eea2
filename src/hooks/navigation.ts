import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  useNavigation,
  useRoute,
  type RouteProp,
} from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'

export type RouteName = keyof ReactNavigation.RootParamList

/** Every route of the app with its parameters. Each file of `navigation/stacks` adds its own. */
export type Routes = { [Name in RouteName]: ReactNavigation.RootParamList[Name] }

export type Stack = StackNavigationProp<Routes>

/** The handle for code that has no screen of its own. */
export const nav = createNavigationContainerRef<ReactNavigation.RootParamList>()

/** The page's own handle, with what only a stack can do: `push`, `replace`, `pop`, `popToTop`. */
export const useStack = () => useNavigation<Stack>()

const NO_PARAMS = {}

/** The page's parameters: `const { method } = useParams<'CashoutEmailPage'>()`. */
export function useParams<Name extends RouteName>() {
  return (useRoute<RouteProp<Routes, Name>>().params ?? NO_PARAMS) as NonNullable<Routes[Name]>
}

/** Returns to the first page of the own stack. Plain `popToTop()` on that page would close everything down to Home. */
export function toFirst(stack: Stack) {
  const { index, key } = stack.getState()
  if (index > 0) stack.dispatch({ ...StackActions.popToTop(), target: key })
}

/** Closes the feature stack that the page stands in, from whichever of its pages, and nothing else. */
export function closeFlow(stack: Stack) {
  const host = stack.getParent()
  const state = host?.getState()
  if (!host || state?.type !== 'stack') return toFirst(stack)
  if (state.index > 0) host.dispatch({ ...StackActions.pop(), target: state.key })
}

export const OPEN_NAMED_ROUTE = 'OPEN_NAMED_ROUTE'

/**
 * Opens a route whose name comes from outside, or `screen` inside it. An unknown name is ignored, and so is a page that
 * cannot be drawn without parameters. No navigator knows this action: the container takes it and asks the route tables.
 */
export function openNamedRoute(name: unknown, screen?: unknown) {
  if (nav.isReady()) nav.dispatch({ type: OPEN_NAMED_ROUTE, payload: { name, screen } })
}

/** A route with its parameters as a plain value, for a table of where things lead. */
export type Destination = {
  [Name in RouteName]: undefined extends Routes[Name] ? [Name, Routes[Name]?] : [Name, Routes[Name]]
}[RouteName]

export function goTo(navigation: Pick<Stack, 'dispatch'>, [name, params]: Destination) {
  navigation.dispatch(CommonActions.navigate(name, params))
}
