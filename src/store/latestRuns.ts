// The runs of operations that have a request window. Callers share these runs, so each needs to know of the others'.
type Listener = (run: Promise<unknown>) => void

const latestRuns = new Map<string, Promise<unknown>>()
const subscriptions = new Set<{ type: string; listener: Listener }>()

export function recordRun(type: string, run: Promise<unknown>) {
  latestRuns.set(type, run)
  for (const subscription of subscriptions) if (subscription.type === type) subscription.listener(run)
}

export const latestRunOf = (type: string) => latestRuns.get(type)

export function onRunOf(type: string, listener: Listener) {
  const subscription = { type, listener }
  subscriptions.add(subscription)
  return () => void subscriptions.delete(subscription)
}
