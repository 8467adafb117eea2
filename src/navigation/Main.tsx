import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { createElement, useRef } from 'react'
import type { ScrollView } from 'react-native'
import { PendingConnectionsDrawer } from '../pages/Connections/shared/PendingConnectionsDrawer'
import { PendingConnectionsDrawerProvider } from '../pages/Connections/shared/PendingConnectionsDrawerProvider'
import { ScrollRefContext } from '../pages/Home/shared/ScrollRefContext'
import { RoverProvider } from '../pages/Retailers/shared/RoverProvider'
import { TapResearchProvider } from '../pages/Surveys/shared/TapResearchProvider'
import { RewardedVideoProvider } from '../pages/RewardedVideo/shared/RewardedVideoProvider'
import { useAppSelector } from '../store/hooks'
import { selectRootStack } from './rootStacks'

/** The root navigator. Signing in, finishing onboarding, logging out and the app controls swap its stack. */
export function Main() {
  const rootStack = useAppSelector(selectRootStack)
  const homeList = useRef<ScrollView>(null)
  return (
    <TapResearchProvider>
      <RoverProvider>
        <ScrollRefContext value={homeList}>
          <RewardedVideoProvider>
            <PendingConnectionsDrawerProvider>
              {/* Sheets are drawn here, so their content can read the providers above. */}
              <BottomSheetModalProvider>
                {createElement(rootStack)}
                <PendingConnectionsDrawer />
              </BottomSheetModalProvider>
            </PendingConnectionsDrawerProvider>
          </RewardedVideoProvider>
        </ScrollRefContext>
      </RoverProvider>
    </TapResearchProvider>
  )
}
