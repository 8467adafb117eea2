import type { ParamListBase } from '@react-navigation/native'
import type { StackNavigationOptions, StackNavigationProp } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import type { RootState } from '../store/rootReducer'
import type { HoldReason } from '../utils/linkQueue'

export type OptionsOfScreen = (screen: { navigation: StackNavigationProp<ParamListBase> }) => StackNavigationOptions

export type Route<Params = object> = {
  /** A page, or a navigator. */
  screen: ComponentType & { routes?: AnyRoutes }
  /** Defaults, which the caller's parameters override. */
  params?: Partial<Params>
  options?: StackNavigationOptions | OptionsOfScreen
  /** The page requires parameters, so a route name from the server or a link never opens it. */
  needsParams?: true
  /** For a page that the app offers only under a condition: a name from outside opens it only while this holds. */
  opensFromOutside?: (state: RootState) => boolean
  /** Deep links wait while the page is open: for the end of its work, or until its result has been seen. */
  holdsLinks?: HoldReason
}

export type AnyRoutes = Record<string, Route>

/** A route with required parameters must either have defaults for them or declare that it needs them. */
type Supplied<Params> = object extends Params ? unknown : { params: Params } | { needsParams: true }

/** Route name → what it shows. A stack opens at its first route. */
export type RouteTable<List> = {
  [Name in keyof List]: undefined extends List[Name]
    ? Route<NonNullable<List[Name]> | object>
    : Route<List[Name]> & Supplied<List[Name]>
}

/** Attaches the route table to a navigator's component, so that the path to any page can be computed. */
export const withRoutes = (Navigator: ComponentType, routes: AnyRoutes) => Object.assign(Navigator, { routes })

/** The same routes once more, for a stack that gives them other parameters or options. */
export function each<Table extends AnyRoutes>(routes: Table, change: Pick<Route, 'params' | 'options'>) {
  return Object.fromEntries(Object.entries(routes).map(([name, route]) => [name, { ...route, ...change }])) as Table
}

/** The same routes, each page inside a component of the stack's own. */
export function wrapEach(routes: AnyRoutes, wrap: (Screen: ComponentType) => ComponentType): AnyRoutes {
  return Object.fromEntries(
    Object.entries(routes).map(([name, route]) => [name, { ...route, screen: wrap(route.screen) }]),
  )
}

/** For a page that onboarding shares with the app. Its stack tells it which of the two it serves. */
export type SharedWithOnboarding = { isOnboarding?: boolean }

export const IN_ONBOARDING = { params: { isOnboarding: true } }
export const IN_APP = { params: { isOnboarding: false } }
