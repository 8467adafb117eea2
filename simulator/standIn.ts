import { nameOf, register } from '../src/native/nativeModule'
import { REDACTED } from '../src/utils/redactSecrets'
import type { Phone } from './Phone'
import { plainCopy, recordable } from './recordable'

type Traits<Module> = {
  /** The call's outcomes besides those that every call has, for the panel. The first is the default. */
  outcomes?: Partial<Record<keyof Module, string[]>>
  /** The events that the panel can fire, each with sample data. */
  events?: Record<string, unknown>
  /** The positions of arguments that must never show in the list of calls. */
  secrets?: Partial<Record<keyof Module, number[]>>
  /** No secret may reach this module. Its arguments are listed as they were sent, so that a test would find one. */
  isUntrusted?: true
}

export type StandIn = { install(phone: Phone): void }

export const COMMON_OUTCOMES = ['failure', 'silence', 'late']

/** Lets every call answer whose outcome is "late". */
export const LATE_ANSWERS = 'Phone.lateAnswers'

const nextEvent = (phone: Phone, event: string) =>
  new Promise<void>((resolve) => {
    const stopListening = phone.listen(event, () => {
      stopListening()
      resolve()
    })
  })

const isAsync = (method: object) => method.constructor.name === 'AsyncFunction'

/**
 * Defines the fake of a module on the simulated phone. Every call is recorded and can be made to fail or hang, so
 * `play` implements only the module's own outcomes. Declare methods that return a promise as `async`, so that an
 * injected failure rejects instead of throwing.
 */
export function standIn<Module extends object>(
  module: Module,
  play: (phone: Phone) => NoInfer<Module>,
  { outcomes = {}, events = {}, secrets = {}, isUntrusted }: Traits<NoInfer<Module>> = {},
): StandIn {
  const name = nameOf(module)
  const copyOf = isUntrusted ? (arg: unknown) => plainCopy(arg) : recordable

  function watched(phone: Phone, player: Module, member: keyof Module & string) {
    const method = player[member] as (...args: unknown[]) => unknown
    const call = `${name}.${member}`
    const hidden = (secrets as Traits<Module>['secrets'])?.[member] ?? []

    return (...args: unknown[]) => {
      phone.record({
        name: call,
        args: args.map((arg, index) => (hidden.includes(index) ? REDACTED : copyOf(arg))),
      })
      const outcome = phone.peek(call)?.outcome
      if (!outcome || !COMMON_OUTCOMES.includes(outcome)) return method.apply(player, args)

      phone.take(call)
      if (outcome === 'late') return nextEvent(phone, LATE_ANSWERS).then(() => method.apply(player, args))
      if (outcome === 'silence') return isAsync(method) ? new Promise(() => {}) : undefined
      const failure = new Error(`${call} failed`)
      if (isAsync(method)) return Promise.reject(failure)
      throw failure
    }
  }

  const inFull = <Value>(entries: [string, Value][]) =>
    Object.fromEntries(entries.map(([member, value]) => [`${name}.${member}`, value]))

  function install(phone: Phone) {
    let made: Module | undefined
    const player = () => (made ??= play(phone))
    const get = (_: Module, key: string) => {
      const member = key as keyof Module & string
      const value = player()[member]
      return typeof value === 'function' ? watched(phone, player(), member) : value
    }
    register(module, new Proxy({} as Module, { get }))

    function calls() {
      const members = Object.entries(Object.getOwnPropertyDescriptors(player()))
      const methods = members.filter(([, { value }]) => typeof value === 'function')
      return inFull([
        ...methods.map(([member]): [string, string[]] => [member, []]),
        ...Object.entries(outcomes as Record<string, string[]>),
      ])
    }
    phone.modules.push({ calls, events: inFull(Object.entries(events)) })
  }

  return { install }
}
