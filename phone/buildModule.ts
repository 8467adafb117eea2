import type { Unsubscribe } from '../src/native/nativeModule'

/** A module of the build's native layer, and the way to hear its events. */
export type Linked = {
  module: Record<string, unknown>
  listen(event: string, listener: (data: unknown) => void): Unsubscribe
}

export type ModuleOverrides<Module> = {
  /** The native name of each event that is not named like its subscription. */
  events?: Partial<Record<keyof Module, string>>
  /** What stands in for a missing member whose caller waits for a value or a callback, not for a promise. */
  whenMissing?: Partial<Module>
}

export const missing = (name: string) => new Error(`${name} is not part of this build`)

/**
 * One of the app's own native modules or a partner's SDK, as far as the build has it. What is missing never stops the
 * app and never looks like a success: a subscription hears nothing, and a call rejects.
 */
export function buildModule<Module extends object>(
  name: string,
  linked: Linked | undefined,
  { events = {}, whenMissing = {} }: ModuleOverrides<Module> = {},
): Module {
  function get(_: Module, key: string) {
    const member = key as keyof Module & string
    const event = events[member] ?? (/^on[A-Z]/.test(member) ? member : undefined)
    if (event) return linked ? (listener: () => void) => linked.listen(event, listener) : () => () => {}

    const own = linked?.module[member]
    if (own !== undefined) return typeof own === 'function' ? own.bind(linked?.module) : own
    return whenMissing[member] ?? (() => rejection(name))
  }
  return new Proxy({} as Module, { get })
}

// Many calls are not awaited, and their rejection must not count as unhandled.
function rejection(name: string) {
  const rejected = Promise.reject(missing(name))
  rejected.catch(() => {})
  return rejected
}
