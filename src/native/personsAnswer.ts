import { createListeners } from '../utils/listeners'

const open = new Set<object>()
const listeners = createListeners()

/** Whether an alert or a partner's screen lies over the app. It stays active behind them, but waits for nothing. */
export const personsAnswer = { isAwaited: () => open.size > 0, subscribe: listeners.subscribe }

/** For a call that shows the person such a screen, and settles with the answer. */
export async function awaitPerson<Answer>(answer: Promise<Answer>) {
  open.add(answer)
  listeners.notify()
  try {
    return await answer
  } finally {
    open.delete(answer)
    listeners.notify()
  }
}

/** A press reached the app, so nothing lies over it. Some partners never report that their screen was closed. */
export function personIsBack() {
  if (open.size === 0) return
  open.clear()
  listeners.notify()
}
