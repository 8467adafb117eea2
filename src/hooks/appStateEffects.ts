import { AppState } from '../native/AppState'
import type { Unsubscribe } from '../native/nativeModule'
import { nextDayStart } from '../utils/dates'
import { SECOND } from '../utils/time'

/** Calls the listener each time the app returns to the foreground. */
export function onReturnToApp(listener: () => void): Unsubscribe {
  let last = AppState.current
  return AppState.onChange((state) => {
    const hasReturned = last !== 'active' && state === 'active'
    last = state
    if (hasReturned) listener()
  })
}

/** The server's clock may be behind this one, and not all phones should ask in the same second. */
const AFTER_MIDNIGHT = (2 + 8 * Math.random()) * SECOND

/**
 * Runs the effect now and whenever the app becomes active, and its cleanup when the app becomes inactive or on stop.
 * With `eachDay` the effect also starts over when a new day has begun while the app stays in front.
 */
export function runWhileActive(effect: () => unknown, { eachDay = false } = {}): Unsubscribe {
  let cleanup: unknown
  let timer: ReturnType<typeof setTimeout> | undefined

  function run() {
    cleanup = effect()
    if (eachDay) timer = setTimeout(startOver, nextDayStart() - Date.now() + AFTER_MIDNIGHT)
  }

  function cleanUp() {
    clearTimeout(timer)
    const due = cleanup
    cleanup = undefined
    if (typeof due === 'function') due()
  }

  function startOver() {
    cleanUp()
    run()
  }

  run()
  const unsubscribe = AppState.onChange((state) => {
    cleanUp()
    if (state === 'active') run()
  })
  return () => {
    unsubscribe()
    cleanUp()
  }
}
