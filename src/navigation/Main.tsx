import { createElement, useRef } from 'react'
import type { ScrollView } from 'react-native'
import { PendingConnectionsDrawerProvider } from '../pages/Connections/shared/PendingConnectionsDrawerProvider'
import { ScrollRefContext } from '../pages/Home/shared/ScrollRefContext'
import { RoverProvider } from '../pages/Retailers/shared/RoverProvider'
import { TapResearchProvider } from '../pages/Surveys/shared/TapResearchProvider'
import { RewardedVideoProvider } from '../pages/RewardedVideo/shared/RewardedVideoProvider'
import { useAppSelector } from '../store/hooks'
import { selectRootStack } from './rootStacks'
import { SheetHost } from './SheetHost'

/** The root navigator. Signing in, finishing onboarding, logging out and the app controls swap its stack. */
export function Main() {
  const stack = createElement(useAppSelector(selectRootStack))
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn)
  const homeList = useRef<ScrollView>(null)
  return (
    <TapResearchProvider>
      <RoverProvider>
        <ScrollRefContext value={homeList}>
          <RewardedVideoProvider>
            <PendingConnectionsDrawerProvider>
              {/* The launch screen and sign-in do without the libraries for gestures and sheets, so they show sooner. */}
              {isLoggedIn ? <SheetHost>{stack}</SheetHost> : stack}
            </PendingConnectionsDrawerProvider>
          </RewardedVideoProvider>
        </ScrollRefContext>
      </RoverProvider>
    </TapResearchProvider>
  )
}
