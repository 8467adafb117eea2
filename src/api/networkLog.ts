import { REDACTED, redactAddresses, redactSecrets } from '../utils/redactSecrets'
import { whenUserLeaves } from '../utils/sameUser'

const CAPACITY = 100

// What is captured from a partner's web site has no names that we could know beforehand.
const SECRET_THROUGHOUT = /\/chatgpt\/link$/

type Message = { headers: Record<string, string>; body?: unknown }
type Request = Message & { method: string; url: string }
type Response = Message & { status: number }

/** Secrets are blanked before they get here. Without `duration` it still runs; without `response` no answer came. */
export type LoggedRequest = { id: number; startedAt: number; request: Request; duration?: number; response?: Response }

let entries: LoggedRequest[] = []
let isPaused = false
let count = 0
const listeners = new Set<() => void>()

function change(next: LoggedRequest[]) {
  entries = next
  for (const listener of listeners) listener()
}

function setPaused(paused: boolean) {
  isPaused = paused
  change(entries)
}

/** The last requests of the app's HTTP client, for testers. It lives in memory only, and leaves with its user. */
export const networkLog = {
  /** Newest first. The same list until something changes. */
  entries: () => entries,
  isPaused: () => isPaused,
  pause: () => setPaused(true),
  resume: () => setPaused(false),
  clear: () => change([]),
  subscribe(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

/** Notes a request as it leaves. Call what it returns when it has ended, with the answer if there was one. */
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
