import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import { theme } from '../theme/theme'
import { HoldLinks } from './HoldLinks'
import { stackRules } from './routerRules'
import { withRoutes, type AnyRoutes } from './routeTable'
import { DEFAULT_TRANSITION } from './transitions'

const Stack = createStackNavigator()

const DEFAULTS: StackNavigationOptions = {
  headerShown: false,
  ...DEFAULT_TRANSITION,
  // With the default of 50, an iPhone's swipe back takes drags in the word game and on sliders of surveys.
  gestureResponseDistance: 15,
  // Without `flex` a card in a browser grows with its content, and nothing inside it scrolls.
  cardStyle: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
}

/** The navigator of a route table. Call it at module level: a component must keep its identity. */
export function makeStack(routes: AnyRoutes, options?: StackNavigationOptions) {
  const screenOptions = { ...DEFAULTS, ...options }

  function Navigator() {
    return (
      <Stack.Navigator UNSTABLE_router={stackRules} screenOptions={screenOptions}>
        {Object.entries(routes).map(([name, { screen, params, options, holdsLinks }]) => (
          <Stack.Screen
            key={name}
            name={name}
            component={screen}
            initialParams={params}
            options={options}
            layout={holdsLinks && (({ children }) => <HoldLinks reason={holdsLinks}>{children}</HoldLinks>)}
          />
        ))}
      </Stack.Navigator>
    )
  }
  return withRoutes(Navigator, routes)
}
