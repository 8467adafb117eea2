export const SECOND = 1000
export const MINUTE = 60 * SECOND
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

export const secondsSince = (start: number) => (Date.now() - start) / SECOND

/** Runs the callback when the main thread is idle, or after half a second at the latest. */
export function whenIdle(run: () => void) {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run, { timeout: SECOND / 2 })
  else setTimeout(run)
}
