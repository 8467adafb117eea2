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

/** The navigation ref, for code outside any screen. It moves the app from anywhere: never use it after an `await`. */
export const nav = createNavigationContainerRef()

/**
 * The page's navigation object, typed with the stack methods: `push`, `replace`, `pop`, `popToTop`. It moves nothing
 * once the page is covered or closed.
 */
export const useStack = () => useNavigation<Stack>()

const NO_PARAMS = {}

/** The page's parameters: `const { method } = useParams<'CashoutEmailPage'>()`. */
export function useParams<Name extends RouteName>() {
  return (useRoute<RouteProp<Routes, Name>>().params ?? NO_PARAMS) as NonNullable<Routes[Name]>
}

/**
 * Returns to the first page of the current stack. A plain `popToTop()` on that page would close everything down to
 * Home.
 */
export function toFirst(stack: Stack) {
  const { index, key } = stack.getState()
  if (index > 0) stack.dispatch({ ...StackActions.popToTop(), target: key })
}

/** Closes the feature stack that contains the page, and nothing else. */
export function closeFlow(stack: Stack) {
  if (!stack.isFocused()) return
  const host = stack.getParent()
  const state = host?.getState()
  if (!host || state?.type !== 'stack') return toFirst(stack)
  if (state.index > 0) host.dispatch({ ...StackActions.pop(), target: state.key })
}

type State = ReturnType<typeof nav.getState> | undefined

/** Whether a page lies below the one in front. Tabs are no pages to go back to. */
export function hasPageBelow() {
  let state = nav.getRootState() as State
  while (state && !(state.type === 'stack' && state.index > 0)) state = state.routes[state.index].state as State
  return !!state
}

/**
 * For a page that waits for an outcome: runs the step now or, if another page covers this one, as soon as the user is
 * back on it. Closing the page drops the step.
 */
export function whenInFront(stack: Pick<Stack, 'isFocused' | 'addListener'>, step: () => void) {
  if (stack.isFocused()) return step()
  const stopWaiting = stack.addListener('focus', () => {
    stopWaiting()
    step()
  })
}

export const OPEN_NAMED_ROUTE = 'OPEN_NAMED_ROUTE'

/**
 * Opens a route named by the server or a link, or `screen` inside it. Unknown names and pages that require parameters
 * are ignored. The container handles this action by looking the name up in the route tables.
 */
export function openNamedRoute(name: unknown, screen?: unknown) {
  if (nav.isReady()) nav.dispatch({ type: OPEN_NAMED_ROUTE, payload: { name, screen } })
}

/** A route and its parameters as a plain value, for lookup tables. */
export type Destination = {
  [Name in RouteName]: undefined extends Routes[Name] ? [Name, Routes[Name]?] : [Name, Routes[Name]]
}[RouteName]

export function goTo(navigation: Pick<Stack, 'dispatch'>, [name, params]: Readonly<Destination>) {
  // A navigator follows the `screen` of one params object only once, so a table's constant has to be copied.
  navigation.dispatch(CommonActions.navigate(name, structuredClone(params)))
}
