import { whenUserLeaves } from './sameUser'

const callbacks = new Map<string, { callback: () => void; repeats: boolean }>()
let count = 0

/** Route parameters must be plain values, so a route carries the id of a callback. A log-out clears the registry. */
export function registerCallback(callback: () => void, { repeats = false } = {}): string {
  const id = `callback-${++count}`
  if (callbacks.size === 0) whenUserLeaves(clear)
  callbacks.set(id, { callback, repeats })
  return id
}

/** Runs the callback, only once unless it `repeats`. Returns false for an unknown or used id. */
export function runCallback(id: string | undefined): boolean {
  if (id === undefined) return false
  const entry = callbacks.get(id)
  if (!entry?.repeats) callbacks.delete(id)
  entry?.callback()
  return entry !== undefined
}

const clear = () => callbacks.clear()
