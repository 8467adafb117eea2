import type { AnyRoutes, Route } from './routeTable'

/** A route, and the names that lead to it from the outermost navigator. */
export type Place = { name: string; path: string[]; route: Route }

const placesAt = (routes: AnyRoutes = {}, above: string[]) =>
  Object.entries(routes).map(([name, route]): Place => ({ name, path: [...above, name], route }))

/** Every route of a table and of the navigators inside it, the outer ones first. */
export function placesIn(routes: AnyRoutes | undefined, above: string[] = []): Place[] {
  const places = placesAt(routes, above)
  for (const { path, route } of places) places.push(...placesAt(route.screen.routes, path))
  return places
}

export const isPage = ({ route }: Place) => !route.screen.routes

const placesBelow = ({ route, path }: Place) => placesIn(route.screen.routes, path)

const named = (places: Place[], name: unknown) => places.find((place) => place.name === name)

/** The drawer's routes, the tabs and their pages are found by their names alone, from anywhere in the app. */
export function placeBelowHome(routes: AnyRoutes, name: unknown): Place | undefined {
  const home = named(placesAt(routes, []), 'Home')
  return home && named(placesBelow(home), name)
}

/** Resolves a route name from the server or a link. Only known routes that need no parameters are allowed. */
export function placeNamedOutside(routes: AnyRoutes, name: unknown, screen?: unknown): Place | undefined {
  const outer = named(placesIn(routes), name)
  const place = outer && screen ? named(placesBelow(outer), screen) : outer
  return place && !needsParams(place.route) ? place : undefined
}

function needsParams(route: Route): boolean {
  const [first] = Object.values(route.screen.routes ?? {})
  return first ? needsParams(first) : !!route.needsParams
}

/** The parameters of the path's first route that open its last one with `params`. */
export const nestedParams = ([, ...inner]: string[], params?: object) =>
  inner.reduceRight<object | undefined>((params, screen) => ({ screen, params }), params)
