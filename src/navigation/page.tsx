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

/** A page that comes with its navigator's script, because a start should not wait for it. */
export function readyPage(Page: ComponentType) {
  return function ReadyPage() {
    return (
      <Frame>
        <Page />
      </Frame>
    )
  }
}

/** Stands in for a page that is not built yet. Who builds the page puts it in its stack file. */
export const placeholder = page(() => import('../pages/PlaceholderPage'), 'PlaceholderPage')

/** Stands in for a step of onboarding that is not built yet. Who builds it takes its line out of `plainSteps.ts`. */
export const plainStep = page(() => import('../pages/Onboarding/PlainStep'), 'PlainStep')

function Frame({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused()
  const catchSecondTap = useCatchSecondTap()
  useLayoutEffect(() => {
    if (isInFront) catchSecondTap()
  }, [isInFront, catchSecondTap])

  // Covered pages stay mounted, so journeys need a mark on the one in front.
  return (
    <View style={styles.frame} testID={isInFront ? 'front-page' : undefined}>
      <ErrorBoundary>{children}</ErrorBoundary>
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
