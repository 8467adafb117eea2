import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import type { PropsWithChildren } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { PendingConnectionsDrawer } from '../pages/Connections/shared/PendingConnectionsDrawer'

/** Lets the pages inside use gestures, and draws their sheets above them. A sheet can read the providers outside it. */
export function SheetHost({ children }: PropsWithChildren) {
  return (
    <GestureHandlerRootView>
      <BottomSheetModalProvider>
        {children}
        <PendingConnectionsDrawer />
      </BottomSheetModalProvider>
    </GestureHandlerRootView>
  )
}
