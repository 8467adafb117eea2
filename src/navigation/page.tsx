import { useIsFocused } from '@react-navigation/native'
import { createElement, useLayoutEffect, type ComponentType, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useCatchSecondTap } from '../components/layout/SecondTapGuard'
import { onDemand } from '../utils/onDemand'
import { ErrorBoundary } from './ErrorBoundary'
import { OnceLoaded } from './OnceLoaded'

/** A page that is loaded when it is first opened. */
export function page<Name extends string>(load: () => Promise<Record<NoInfer<Name>, ComponentType>>, name: Name) {
  const code = onDemand(load)

  return function LoadedPage() {
    return (
      <Frame>
        <OnceLoaded code={code}>{(module) => createElement(module[name])}</OnceLoaded>
      </Frame>
    )
  }
}

/** A page bundled with its navigator, so that startup does not wait for another script. */
export function readyPage(Page: ComponentType) {
  return function ReadyPage() {
    return (
      <Frame>
        <Page />
      </Frame>
    )
  }
}

function Frame({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused()
  const catchSecondTap = useCatchSecondTap()
  useLayoutEffect(() => {
    if (isInFront) catchSecondTap()
  }, [isInFront, catchSecondTap])

  // Covered pages stay mounted, so journeys need a marker on the focused one.
  return (
    <View style={styles.frame} testID={isInFront ? 'front-page' : undefined}>
      <ErrorBoundary>{children}</ErrorBoundary>
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
