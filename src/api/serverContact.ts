import { createListeners } from '../utils/listeners'

const returns = createListeners()
/** The last call got no answer, or a 5xx. */
let isAway = false
let lastCallAt = 0

export function noteCall() {
  lastCallAt = performance.now()
}

export function noteOutcome(isAnswered: boolean) {
  const isBack = isAway && isAnswered
  isAway = !isAnswered
  if (isBack) returns.notify()
}

/**
 * Runs a retry after the gap. While the server is away, all retries together send one request per gap: those whose turn
 * has not come run as soon as it answers another. Returns a function that cancels the retry.
 */
export function retryIn(gap: number, retry: () => void) {
  let timer = setTimeout(takeTurn, gap)
  let stopListening = () => {}

  function takeTurn() {
    const rest = isAway ? lastCallAt + gap - performance.now() : 0
    if (rest <= 0) return run()
    stopListening()
    stopListening = returns.subscribe(run)
    timer = setTimeout(takeTurn, rest)
  }

  function run() {
    cancel()
    retry()
  }

  function cancel() {
    clearTimeout(timer)
    stopListening()
  }

  return cancel
}
