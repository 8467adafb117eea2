import { retryIn } from '../api/serverContact'
import { createListeners } from '../utils/listeners'
import { SECOND } from '../utils/time'

type LoadStatus = 'loading' | 'slow' | 'failed' | 'loaded'

export type LoadState<Data = unknown> = {
  /** Stays "failed" or "slow" during automatic retries, and "loaded" while a refetch is under way. */
  status: LoadStatus
  /** It has arrived at least once, whatever happened to later requests. */
  hasLoaded: boolean
  /** The operation's last result. */
  data?: Data
}

export const SLOW_AFTER = 8 * SECOND

/** The gaps grow, so that all phones together do not keep a weak server down. */
const gapAfterFailure = (retries: number) => Math.min(2 * 2 ** retries, 30) * SECOND

/** Doubles without a limit, so that an answer over a very slow connection is waited for in the end. */
const gapAfterSilence = (silences: number) => 15 * 2 ** silences * SECOND

export type RequestKind = {
  isRetry: boolean
  /** After a failure this is sent again, so nobody else needs to repeat it. */
  isAutomatic: boolean
}

/** The state and timers behind `useLoad`, without React. It retries only between `resume` and `pause`. */
export function createLoader<Data>(request: (kind: RequestKind) => Promise<Data>) {
  const listeners = createListeners()
  let state: LoadState<Data> = { status: 'loading', hasLoaded: false }
  let isActive = false
  let isSending = false
  let latest = 0
  let retries = 0
  let silences = 0
  let slowTimer: ReturnType<typeof setTimeout> | undefined
  let cancelRetry = () => {}

  function update(change: Partial<LoadState<Data>>) {
    state = { ...state, ...change }
    listeners.notify()
  }

  function clearTimers() {
    clearTimeout(slowTimer)
    cancelRetry()
  }

  function retryAfterSilence() {
    silences++
    void send({ isRetry: true, isAutomatic: true })
  }

  function send(kind: RequestKind) {
    isSending = true
    const answer = request(kind)
    isSending = false
    return track(answer)
  }

  async function track(answer: Promise<Data>) {
    const attempt = ++latest
    clearTimers()
    if (isActive) {
      if (state.status !== 'failed') slowTimer = setTimeout(() => update({ status: 'slow' }), SLOW_AFTER)
      const timer = setTimeout(retryAfterSilence, gapAfterSilence(silences))
      cancelRetry = () => clearTimeout(timer)
    }
    try {
      const data = await answer
      if (attempt !== latest) return
      clearTimers()
      retries = silences = 0
      update({ status: 'loaded', hasLoaded: true, data })
    } catch {
      if (attempt !== latest) return
      clearTimers()
      if (isActive)
        cancelRetry = retryIn(gapAfterFailure(retries++), () => void send({ isRetry: true, isAutomatic: true }))
      update({ status: 'failed' })
    }
  }

  return {
    getState: () => state,
    subscribe: listeners.subscribe,
    /** Sends a request unless the data is loaded and no refetch is wanted. */
    resume({ refetch }: { refetch: boolean }) {
      isActive = true
      retries = 0
      if (refetch || state.status !== 'loaded') {
        const isRetry = state.status === 'failed' || state.status === 'slow'
        void send({ isRetry, isAutomatic: false })
      }
    },
    /** Treats a request that somebody else has sent for the same data as its own. */
    follow(answer: Promise<Data>) {
      if (!isSending) void track(answer)
    },
    pause() {
      isActive = false
      clearTimers()
    },
    retry() {
      retries = 0
      if (state.status !== 'loaded') update({ status: 'loading' })
      return send({ isRetry: true, isAutomatic: false })
    },
  }
}
