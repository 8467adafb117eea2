import { createListeners } from '../utils/listeners'

let open = 0
const listeners = createListeners()

function count(change: 1 | -1) {
  open += change
  listeners.notify()
}

/** Whether an alert or a partner's sign-in lies over the app. It stays active behind them, but waits for nothing. */
export const personsAnswer = { isAwaited: () => open > 0, subscribe: listeners.subscribe }

/** For a call that shows the person such a screen, and settles with the answer. */
export async function awaitPerson<Answer>(answer: Promise<Answer>) {
  count(1)
  try {
    return await answer
  } finally {
    count(-1)
  }
}
