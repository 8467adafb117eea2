import { createElement, useEffect, useRef } from 'react'
import type { ScrollView } from 'react-native'
import { PendingConnectionsDrawerProvider } from '../pages/Connections/shared/PendingConnectionsDrawerProvider'
import { ScrollRefContext } from '../pages/Home/shared/ScrollRefContext'
import { RoverProvider } from '../pages/Retailers/shared/RoverProvider'
import { RewardedVideoProvider } from '../pages/RewardedVideo/shared/RewardedVideoProvider'
import { TapResearchProvider } from '../pages/Surveys/shared/TapResearchProvider'
import { useAppSelector } from '../store/hooks'
import { SECOND } from '../utils/time'
import { OnceLoaded } from './OnceLoaded'
import { isSignedInStack } from './rootStackRules'
import { selectRootStack, signedInCode, STACKS_FOR_ALL } from './rootStacks'

/** The root navigator. Signing in, finishing onboarding, logging out and the app controls swap its stack. */
export function Main() {
  const homeList = useRef<ScrollView>(null)
  return (
    <TapResearchProvider>
      <RoverProvider>
        <ScrollRefContext value={homeList}>
          <RewardedVideoProvider>
            <PendingConnectionsDrawerProvider>
              <RootStack />
            </PendingConnectionsDrawerProvider>
          </RewardedVideoProvider>
        </ScrollRefContext>
      </RoverProvider>
    </TapResearchProvider>
  )
}

function RootStack() {
  const stack = useAppSelector(selectRootStack)

  // Preload while the launch screen is showing, so that signing in does not wait for it.
  useEffect(() => {
    const soon = setTimeout(signedInCode.load, SECOND)
    return () => clearTimeout(soon)
  }, [])

  if (!isSignedInStack(stack)) return createElement(STACKS_FOR_ALL[stack]())
  return <OnceLoaded code={signedInCode}>{({ SignedIn }) => <SignedIn stack={stack} />}</OnceLoaded>
}
