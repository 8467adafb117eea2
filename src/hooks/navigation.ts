import { createNavigationContainerRef } from '@react-navigation/native'

/** The handle for code that has no screen of its own. */
export const nav = createNavigationContainerRef<ReactNavigation.RootParamList>()
