import type { Unsubscribe } from '../src/native/nativeModule'

/** A native module of this build, and its event subscription. */
export type Linked = {
  module: Record<string, unknown>
  listen(event: string, listener: (data: unknown) => void): Unsubscribe
}

export type ModuleOverrides<Module> = {
  /** The native name of each event that is not named like its subscription. */
  events?: Partial<Record<keyof Module, string>>
  /** Fallbacks for missing members whose callers expect a value or a callback instead of a promise. */
  whenMissing?: Partial<Module>
  /** Analytics and crash reports: where the SDK is missing, a call does nothing and succeeds. */
  onlyReports?: boolean
}

export const missing = (name: string) => new Error(`${name} is not part of this build`)

/**
 * Wraps one of the app's native modules or a partner SDK, which the build may lack. A missing member never crashes the
 * app: subscriptions get no events, and calls reject unless the module `onlyReports`.
 */
export function buildModule<Module extends object>(
  name: string,
  linked: Linked | undefined,
  { events = {}, whenMissing = {}, onlyReports }: ModuleOverrides<Module> = {},
): Module {
  function get(_: Module, key: string) {
    const member = key as keyof Module & string
    const event = events[member] ?? (/^on[A-Z]/.test(member) ? member : undefined)
    if (event) return linked ? (listener: () => void) => linked.listen(event, listener) : () => () => {}

    const own = linked?.module[member]
    if (own !== undefined) return typeof own === 'function' ? own.bind(linked?.module) : own
    return whenMissing[member] ?? (onlyReports ? async () => {} : () => rejection(name))
  }
  return new Proxy({} as Module, { get })
}

// Many calls are not awaited, and their rejection must not count as unhandled.
function rejection(name: string) {
  const rejected = Promise.reject(missing(name))
  rejected.catch(() => {})
  return rejected
}
