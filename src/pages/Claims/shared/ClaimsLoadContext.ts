import { createContext } from 'react'
import type { Load } from '../../../hooks/useLoad'

/** The result of the page's `useFreshClaims`, for the deck to show while it has no list. */
export const ClaimsLoadContext = createContext<Load | null>(null)
