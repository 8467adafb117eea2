import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { createElement } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { PendingConnectionsDrawer } from '../pages/Connections/shared/PendingConnectionsDrawer'
import type { SignedInStackName } from './rootStackRules'
import { AppStack } from './stacks/app'
import { OnboardingHostStack, WebToAppOnboardingStack } from './stacks/onboarding'

export const SIGNED_IN_STACKS = {
  webToAppOnboarding: () => WebToAppOnboardingStack,
  onboarding: () => OnboardingHostStack,
  app: () => AppStack,
}

/** Lets the stack's pages use gestures, and draws their sheets above them. A sheet can read the providers outside it. */
export function SignedIn({ stack }: { stack: SignedInStackName }) {
  return (
    <GestureHandlerRootView>
      <BottomSheetModalProvider>
        {createElement(SIGNED_IN_STACKS[stack]())}
        <PendingConnectionsDrawer />
      </BottomSheetModalProvider>
    </GestureHandlerRootView>
  )
}
