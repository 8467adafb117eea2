import { nav } from '../../src/hooks/navigation'
import { openPlace } from '../../src/navigation/openPlace'
import { isPage, placesIn } from '../../src/navigation/places'
import { selectRootRoutes, signedInCode, STACKS_FOR_ALL } from '../../src/navigation/rootStacks'
import type { AppStore } from '../../src/store/store'

export type AppHandle = ReturnType<typeof handleOf>

/** The running app, for the panel and for journeys. */
export function handleOf(store: AppStore) {
  const table = () => selectRootRoutes(store.getState())
  const pages = () => placesIn(table()).filter(isPage)
  const shownRoutes = () => (nav.isReady() ? (nav.getRootState()?.routeNames ?? []) : [])

  return {
    store,

    /** The page in front. None while the root stack that the store asks for is not drawn yet. */
    route: (): string | undefined => (shownRoutes()[0] in table() ? nav.getCurrentRoute()?.name : undefined),

    /** The names of all pages of the present root stack, or only of those that open without parameters. */
    routes({ withoutParams = false } = {}) {
      const wanted = pages().filter(({ route }) => !withoutParams || !route.needsParams)
      return [...new Set(wanted.map(({ name }) => name))]
    },

    /** Opens a page or a stack of the present root stack, however deep it lies. Of two with one name, the outer page. */
    open(name: string, params?: object) {
      const place = [...pages(), ...placesIn(table())].find((place) => place.name === name)
      if (!place) throw new Error(`The present root stack has no route "${name}"`)
      openPlace(place, params)
    },

    /** The names that each of the six root stacks registers itself. */
    async rootRoutes() {
      await signedInCode.load()
      const stacks = { ...STACKS_FOR_ALL, ...signedInCode.loaded?.SIGNED_IN_STACKS }
      return Object.values(stacks).map((stack) => Object.keys(stack().routes))
    },

    /** The navigation's own handle, for a journey that must move as the app's code does. */
    nav,
  }
}
