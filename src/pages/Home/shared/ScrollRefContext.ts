import { createContext, type RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** The home list attaches its scroll view here, so that the Home button can take it to its top. */
export const ScrollRefContext = createContext<RefObject<ScrollView | null>>({ current: null })
