import { NavigationContainer } from '@react-navigation/native'
import { registerRootComponent } from 'expo'
import { useEffect, useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { nav } from './hooks/navigation'
import { Main } from './navigation/Main'
import { createAppStore } from './store/store'

/** Starts the app. The phone, real or simulated, has registered its modules by now. */
export function startApp() {
  const { store, persistor } = createAppStore()

  function App() {
    const [isRestored, setRestored] = useState(false)
    useEffect(() => void persistor.bootstrapped.then(() => setRestored(true)), [])
    return (
      <Provider store={store}>
        {isRestored && (
          <SafeAreaProvider>
            <NavigationContainer ref={nav} documentTitle={{ enabled: false }}>
              <Main />
            </NavigationContainer>
          </SafeAreaProvider>
        )}
      </Provider>
    )
  }

  registerRootComponent(App)
  return store
}
