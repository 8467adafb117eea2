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

    /** The focused page. Undefined until the root stack that the store selects has rendered. */
    route: (): string | undefined => (shownRoutes()[0] in table() ? nav.getCurrentRoute()?.name : undefined),

    /** The names of all pages of the present root stack, or only of those that open without parameters. */
    routes({ withoutParams = false } = {}) {
      const wanted = pages().filter(({ route }) => !withoutParams || !route.needsParams)
      return [...new Set(wanted.map(({ name }) => name))]
    },

    /** Opens a page or stack at any depth of the current root stack. If two share a name, the outer page wins. */
    open(name: string, params?: object) {
      const place = [...pages(), ...placesIn(table())].find((place) => place.name === name)
      if (!place) throw new Error(`The present root stack has no route "${name}"`)
      openPlace(place, params)
    },

    /** Whether the page or the flow that "back" would close lets an iPhone's swipe close it. */
    allowsSwipeBack() {
      const root = nav.getRootState()!
      const { name, state: flow } = root.routes[root.index]
      const closesFlow = flow?.type === 'stack' && !flow.index
      const options: { gestureEnabled?: boolean } | undefined = closesFlow
        ? table()[name].options
        : nav.getCurrentOptions()
      return options?.gestureEnabled !== false
    },

    /** The names that each of the six root stacks registers itself. */
    async rootRoutes() {
      await signedInCode.load()
      const stacks = { ...STACKS_FOR_ALL, ...signedInCode.loaded?.SIGNED_IN_STACKS }
      return Object.values(stacks).map((stack) => Object.keys(stack().routes))
    },

    /** The navigation ref, for journeys that must navigate the way the app's code does. */
    nav,
  }
}
