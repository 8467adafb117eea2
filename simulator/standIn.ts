import { nameOf, register } from '../src/native/door'
import type { Phone } from './Phone'

type Traits<Module> = {
  /** The outcomes that a call knows beside "failure" and "silence", for the panel. The first is the default. */
  outcomes?: Partial<Record<keyof Module, string[]>>
  /** The events that the panel can fire, each with data to start from. */
  events?: Record<string, unknown>
  /** The positions of arguments that must never show in the list of calls. */
  secrets?: Partial<Record<keyof Module, number[]>>
}

export type StandIn = {
  name: string
  outcomes: Partial<Record<string, string[]>>
  events: Record<string, unknown>
  install(phone: Phone): void
}

const isAsync = (method: object) => method.constructor.name === 'AsyncFunction'

const plain = (value: unknown): unknown => (typeof value === 'function' ? '(function)' : value)

/**
 * What plays a module on the simulated phone. Every call is recorded, and can be made to fail or to stay silent, so
 * `play` holds only the module's own outcomes. Write a method that returns a promise as `async`: it then rejects where
 * others throw.
 */
export function standIn<Module extends object>(
  module: Module,
  play: (phone: Phone) => NoInfer<Module>,
  { outcomes = {}, events = {}, secrets = {} }: Traits<NoInfer<Module>> = {},
): StandIn {
  const name = nameOf(module)

  function watched(phone: Phone, player: Module, member: keyof Module & string) {
    const method = player[member] as (...args: unknown[]) => unknown
    const call = `${name}.${member}`
    const hidden = (secrets as Traits<Module>['secrets'])?.[member] ?? []

    return (...args: unknown[]) => {
      phone.record({ name: call, args: args.map((arg, index) => (hidden.includes(index) ? '(secret)' : plain(arg))) })
      const outcome = phone.peek(call)?.outcome
      if (outcome !== 'failure' && outcome !== 'silence') return method.apply(player, args)

      phone.take(call)
      if (outcome === 'silence') return isAsync(method) ? new Promise(() => {}) : undefined
      const failure = new Error(`${call} failed`)
      if (isAsync(method)) return Promise.reject(failure)
      throw failure
    }
  }

  function install(phone: Phone) {
    let player: Module | undefined
    const get = (_: Module, key: string) => {
      player ??= play(phone)
      const member = key as keyof Module & string
      return typeof player[member] === 'function' ? watched(phone, player, member) : player[member]
    }
    register(module, new Proxy({} as Module, { get }))
  }

  return { name, outcomes, events, install }
}
