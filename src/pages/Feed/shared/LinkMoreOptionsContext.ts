import { createContext } from 'react'

/** Opens the "Get more claims" sheet of the home list. */
export const LinkMoreOptionsContext = createContext<() => void>(() => {})
