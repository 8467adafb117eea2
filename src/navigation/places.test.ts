/*
 * Checks how route names resolve to paths through nested navigators, using a small made-up route
 * table. Names from outside must be known and need no parameters, while names below Home are
 * looked up in that branch alone.
 */
import { expect, test } from 'vitest'
import { nestedParams, placeBelowHome, placeNamedOutside } from './places'
import { withRoutes, type AnyRoutes } from './routeTable'

const plain = { screen: () => null }
const demanding = { ...plain, needsParams: true } as const
const navigator = (routes: AnyRoutes) => ({ screen: withRoutes(() => null, routes) })

const ROUTES = {
  Home: navigator({ Main: navigator({ Gaming: navigator({ Gaming: plain }), Accounts: navigator({ Links: plain }) }) }),
  Cashout: navigator({ Landing: plain, Email: demanding, Help: plain }),
  Game: navigator({ Board: demanding, Help: plain }),
  Survey: demanding,
}

// `Game` alone is refused because its first route, `Board`, needs parameters, yet `Game` with
// `Help` is allowed. A null screen counts as none given.
test.each([
  ['Cashout', undefined, ['Cashout']],
  ['Landing', undefined, ['Cashout', 'Landing']],
  ['Game', 'Help', ['Game', 'Help']],
  ['Accounts', null, ['Home', 'Main', 'Accounts']],
  ['Nowhere', undefined, undefined],
  ['constructor', undefined, undefined],
  ['Cashout', 'Nowhere', undefined],
  ['Cashout', 'Email', undefined],
  ['Survey', undefined, undefined],
  ['Game', undefined, undefined],
])('from outside, %s with screen %s leads to %j', (name, screen, path) => {
  expect(placeNamedOutside(ROUTES, name, screen)?.path).toEqual(path)
})

// Outer routes are listed first, so the path ends at the tab: Home, Main, Gaming. `nestedParams`
// leaves out Home, the route being navigated to.
test('a name that a tab shares with its page means the tab, and the parameters go there', () => {
  const { path } = placeBelowHome(ROUTES, 'Gaming')!
  expect(nestedParams(path, { myGames: true })).toEqual({
    screen: 'Main',
    params: { screen: 'Gaming', params: { myGames: true } },
  })
})

test('a page of a closed flow is not found by its name alone', () => {
  expect(placeBelowHome(ROUTES, 'Landing')).toBeUndefined()
})
