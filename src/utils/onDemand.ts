export type OnDemand<Module> = {
  /** Undefined until it has arrived. */
  loaded?: Module
  /** Why the last attempt failed: the connection, or a module that threw. */
  failure?: unknown
  /** Resolves with whether the code has loaded. Never rejects. */
  load(): Promise<boolean>
}

/** Code that a browser fetches when it is first needed. Not `React.lazy`, which would hold it back for 300 ms. */
export function onDemand<Module>(importIt: () => Promise<Module>) {
  const code: OnDemand<Module> = {
    async load() {
      try {
        code.loaded ??= await importIt()
        return true
      } catch (failure) {
        code.failure = failure
        return false
      }
    },
  }
  return code
}
