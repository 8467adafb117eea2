/** A set of listeners. `subscribe` returns the function that ends the subscription. */
export function createListeners<Value = void>() {
  const listeners = new Set<(value: Value) => void>()
  return {
    notify(value: Value) {
      for (const listener of listeners) listener(value)
    },
    subscribe: (listener: (value: Value) => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
