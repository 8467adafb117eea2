import { useSyncExternalStore } from 'react'
import { AppState } from '../native/AppState'

const subscribe = (listener: () => void) => AppState.onChange(listener)

/** False in the background and, on iOS, under a system prompt. */
export const useIsAppActive = () => useSyncExternalStore(subscribe, () => AppState.current === 'active')
