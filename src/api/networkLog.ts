import { createListeners } from '../utils/listeners'
import { REDACTED, redactAddresses, redactSecrets } from '../utils/redactSecrets'
import { whenUserLeaves } from '../utils/sameUser'

const CAPACITY = 100

// Data captured from a partner's web site has unpredictable field names, so all of it is redacted.
const SECRET_THROUGHOUT = /\/chatgpt\/link$/

type Message = { headers: Record<string, string>; body?: unknown }
type Request = Message & { method: string; url: string }
type Response = Message & { status: number }

/** Secrets are already redacted. No `duration` means still running; no `response` means that none arrived. */
export type LoggedRequest = { id: number; startedAt: number; request: Request; duration?: number; response?: Response }

let entries: LoggedRequest[] = []
let isPaused = false
let count = 0
const listeners = createListeners()

function change(next: LoggedRequest[]) {
  entries = next
  listeners.notify()
}

function setPaused(paused: boolean) {
  isPaused = paused
  change(entries)
}

/** The HTTP client's latest requests, for testers. Kept in memory only, and cleared at log-out. */
export const networkLog = {
  /** Newest first. The same list until something changes. */
  entries: () => entries,
  isPaused: () => isPaused,
  pause: () => setPaused(true),
  resume: () => setPaused(false),
  clear: () => change([]),
  subscribe: listeners.subscribe,
}

/** Logs a request as it is sent. Call the returned function when it ends, with the response if there was one. */
export function logRequest({ method, url, headers, body }: Request): (response?: Response) => void {
  if (isPaused) return () => {}
  const message = blanked({ headers, body: SECRET_THROUGHOUT.test(url) ? REDACTED : body })
  const entry = { id: ++count, startedAt: Date.now(), request: { method, url: redactAddresses(url), ...message } }
  whenUserLeaves(networkLog.clear)
  change([entry, ...entries].slice(0, CAPACITY))

  return (answer) => {
    const duration = Math.max(0, Date.now() - entry.startedAt)
    const response = answer && { status: answer.status, ...blanked(answer) }
    change(entries.map((other) => (other === entry ? { ...entry, duration, response } : other)))
  }
}

function blanked({ headers, body }: Message): Message {
  const { authorization: _, ...others } = headers
  return { headers: redactSecrets(others) as Message['headers'], body: redactSecrets(body) }
}
