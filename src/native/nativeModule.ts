import { awaitPerson } from './personsAnswer'

export type Unsubscribe = () => void

const names = new WeakMap<object, string>()
const implementations = new Map<string, object>()
let findOther: ((name: string) => object) | undefined

/**
 * A proxy for a device module or partner SDK. It forwards to the registered implementation: the native module on a
 * phone, a stand-in in the browser and in tests. The calls that `ask` show the person a screen over the app, and settle
 * with the answer.
 */
export function nativeModule<Module extends object>(name: string, ask: (keyof Module)[] = []): Module {
  const module = new Proxy({} as Module, {
    get(_, member) {
      const implementation = implementations.get(name) ?? findOther?.(name)
      if (!implementation) throw new Error(`${name} is not part of this build`)
      const value = Reflect.get(implementation, member)
      return ask.includes(member as keyof Module) && value
        ? (...args: unknown[]) => awaitPerson(value.apply(implementation, args))
        : value
    },
  })
  names.set(module, name)
  return module
}

export const nameOf = (module: object) => names.get(module)!

export function register<Module extends object>(module: Module, implementation: NoInfer<Module>) {
  implementations.set(nameOf(module), implementation)
}

/** The fallback for modules that have no registered implementation. */
export function registerAllOthers(find: (name: string) => object) {
  findOther = find
}
