import { registerRootComponent } from 'expo'
import { useEffect, useState, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { logToCrashLog } from './analytics/crashLog'
import { DismissKeyboard } from './components/DismissKeyboard'
import { FlashHost } from './components/FlashHost'
import { KeyboardProvider } from './components/Keyboard'
import { Sentry } from './native/Sentry'
import { Container } from './navigation/Container'
import { CrashGuard } from './navigation/CrashGuard'
import { Main } from './navigation/Main'
import { RootModal } from './navigation/RootModal'
import { runAtLoad, runOnMount, runOnceRestored } from './startup/startUp'
import { createAppStore } from './store/store'
import { useAppFonts } from './theme/useAppFonts'

/**
 * Starts the app. The phone, real or simulated, has registered its modules by now.
 * A process that is started only for a background message runs this too, but never draws `App`.
 */
export function startApp() {
  const { store, persistor } = createAppStore()
  runAtLoad(store, persistor)

  let onShown = () => {}
  const firstScreenShown = new Promise<void>((resolve) => (onShown = resolve))

  // Once per process: Android may mount the root again in one that lives on.
  let ready: Promise<void> | undefined
  const getReady = () => (ready ??= persistor.bootstrapped.then(() => runOnceRestored(store, firstScreenShown)))

  function App() {
    const hasFonts = useAppFonts()
    const [isReady, setReady] = useState(false)
    useEffect(runOnMount, [])
    useEffect(() => void getReady().then(() => setReady(true)), [])
    return <Provider store={store}>{isReady && hasFonts && <Screens onShown={onShown} />}</Provider>
  }

  registerRootComponent(withCrashReporting(App))
  return store
}

function Screens({ onShown }: { onShown: () => void }) {
  return (
    <SafeAreaProvider>
      <KeyboardProvider>
        <Container>
          <DismissKeyboard>
            <View style={styles.fill} onLayout={() => onShown()}>
              <CrashGuard>
                <Main />
              </CrashGuard>
              <FlashHost />
            </View>
          </DismissKeyboard>
        </Container>
        <RootModal />
      </KeyboardProvider>
    </SafeAreaProvider>
  )
}

function withCrashReporting(Root: ComponentType) {
  try {
    return Sentry.wrap(Root) ?? Root
  } catch (failure) {
    logToCrashLog(failure, 'withCrashReporting')
    return Root
  }
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
