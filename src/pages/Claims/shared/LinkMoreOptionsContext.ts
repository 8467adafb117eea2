import { createContext } from 'react'

/** The action of the empty deck's "Link More". Provided by the task list. */
export const LinkMoreOptionsContext = createContext<() => void>(() => {})
