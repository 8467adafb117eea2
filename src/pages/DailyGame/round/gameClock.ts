import { createListeners } from '../../../utils/listeners'
import { SECOND } from '../../../utils/time'

export type GameClock = ReturnType<typeof createGameClock>

/** Counts down whole seconds. It lives outside React's state, so that a tick renders the clock and not the board. */
export function createGameClock(timeLimit: number) {
  const listeners = createListeners()
  let secondsLeft = timeLimit
  let timer: ReturnType<typeof setInterval> | undefined

  function stop() {
    clearInterval(timer)
    timer = undefined
  }

  function tick() {
    secondsLeft -= 1
    if (secondsLeft === 0) stop()
    listeners.notify()
  }

  return {
    secondsLeft: () => secondsLeft,
    stop,
    /** A running clock keeps its rhythm. */
    startTimer() {
      if (secondsLeft > 0) timer ??= setInterval(tick, SECOND)
    },
    subscribe: listeners.subscribe,
  }
}
