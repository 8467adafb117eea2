import { registerRootComponent } from 'expo'
import { useEffect, useState, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { logToCrashLog } from './analytics/crashLog'
import { FlashHost } from './components/feedback/FlashHost'
import { DismissKeyboard } from './components/inputs/DismissKeyboard'
import { KeyboardProvider } from './components/inputs/Keyboard'
import { SecondTapGuard } from './components/layout/SecondTapGuard'
import { Sentry } from './native/Sentry'
import { Container } from './navigation/Container'
import { ErrorBoundary } from './navigation/ErrorBoundary'
import { Main } from './navigation/Main'
import { RootModal } from './navigation/RootModal'
import { signedInCode } from './navigation/rootStacks'
import { runOnMount, runOnceRestored, type RunningApp } from './startup/startUp'
import { theme } from './theme/theme'
import { useAppFonts } from './theme/useAppFonts'
import { inBrowser } from './utils/platform'
import { whenIdle } from './utils/time'

/** Registers the app's UI. A process started only for a background message never renders it. */
export function showApp({ store, persistor }: RunningApp) {
  void persistor.bootstrapped.then(() => {
    if (store.getState().auth.jwt) void signedInCode.load()
  })

  let onShown = () => {}
  const firstScreenShown = new Promise<void>((resolve) => (onShown = resolve))

  // Once per process: Android may remount the root component in a running process.
  let ready: Promise<void> | undefined
  const getReady = () => (ready ??= persistor.bootstrapped.then(() => runOnceRestored(store, firstScreenShown)))

  function App() {
    const hasFonts = useAppFonts()
    const [isReady, setReady] = useState(false)
    useEffect(runOnMount, [])
    useEffect(() => void getReady().then(() => setReady(true)), [])
    return (
      <Provider store={store}>
        <SafeAreaProvider>
          {isReady && hasFonts ? <Screens onShown={onShown} /> : !inBrowser && <View style={styles.splash} />}
        </SafeAreaProvider>
      </Provider>
    )
  }

  registerRootComponent(withCrashReporting(App))
}

function Screens({ onShown }: { onShown: () => void }) {
  return (
    <KeyboardProvider>
      <Container>
        <DismissKeyboard>
          <View style={styles.fill} onLayout={() => whenIdle(onShown)}>
            <ErrorBoundary>
              <SecondTapGuard>
                <Main />
              </SecondTapGuard>
            </ErrorBoundary>
            <FlashHost />
          </View>
        </DismissKeyboard>
      </Container>
      <RootModal />
    </KeyboardProvider>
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

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The system's splash screen may end before the first page shows.
  splash: { flex: 1, backgroundColor: theme.ZUVI_PURPLE },
})
