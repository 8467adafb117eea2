import { createContext } from 'react'

/** What the empty deck's "Link More" opens. The task list provides it. */
export const LinkMoreOptionsContext = createContext<() => void>(() => {})
