import { SECOND } from '../../../utils/time'

export type GameClock = ReturnType<typeof createGameClock>

/** Counts down whole seconds. It lives outside React's state, so that a tick renders the clock and not the board. */
export function createGameClock(timeLimit: number) {
  const listeners = new Set<() => void>()
  let secondsLeft = timeLimit
  let timer: ReturnType<typeof setInterval> | undefined

  function stop() {
    clearInterval(timer)
    timer = undefined
  }

  function tick() {
    secondsLeft -= 1
    if (secondsLeft === 0) stop()
    for (const listener of listeners) listener()
  }

  return {
    secondsLeft: () => secondsLeft,
    stop,
    /** A running clock keeps its rhythm. */
    start() {
      if (secondsLeft > 0) timer ??= setInterval(tick, SECOND)
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
