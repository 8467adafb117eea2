import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { createElement } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { BehindSheets } from '../components/sheets/BehindSheets'
import { PendingConnectionsDrawer } from '../pages/Connections/shared/PendingConnectionsDrawer'
import type { SignedInStackName } from './rootStackRules'
import { AppStack } from './stacks/app'
import { OnboardingHostStack, WebToAppOnboardingStack } from './stacks/onboarding'

export const SIGNED_IN_STACKS = {
  webToAppOnboarding: () => WebToAppOnboardingStack,
  onboarding: () => OnboardingHostStack,
  app: () => AppStack,
}

/** Provides gestures and sheets to the stack's pages. Sheets can read the providers outside this component. */
export function SignedIn({ stack }: { stack: SignedInStackName }) {
  return (
    <GestureHandlerRootView>
      <BottomSheetModalProvider>
        <BehindSheets>{createElement(SIGNED_IN_STACKS[stack]())}</BehindSheets>
        <PendingConnectionsDrawer />
      </BottomSheetModalProvider>
    </GestureHandlerRootView>
  )
}
