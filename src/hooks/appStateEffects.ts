import { AppState } from '../native/AppState'
import type { Unsubscribe } from '../native/nativeModule'

/** Calls the listener each time the app returns to the foreground. */
export function onReturnToApp(listener: () => void): Unsubscribe {
  let last = AppState.current
  return AppState.onChange((state) => {
    const hasReturned = last !== 'active' && state === 'active'
    last = state
    if (hasReturned) listener()
  })
}

/**
 * Runs the effect now and whenever the app becomes active, and its cleanup when the app becomes inactive or on stop.
 */
export function runWhileActive(effect: () => unknown): Unsubscribe {
  let cleanup = effect()

  function cleanUp() {
    const due = cleanup
    cleanup = undefined
    if (typeof due === 'function') due()
  }

  const unsubscribe = AppState.onChange((state) => {
    cleanUp()
    if (state === 'active') cleanup = effect()
  })
  return () => {
    unsubscribe()
    cleanUp()
  }
}
