import type { LoggedRequest } from '../../api/networkLog'

export const METHODS = ['GET', 'POST', 'PUT', 'DELETE'] as const
export const STATUS_GROUPS = ['2xx', '3xx', '4xx', '5xx', 'Failed'] as const

export type LogFilter = { search: string; method?: string; status?: string }

/** The response's status code; without a response, whether the request is still pending. */
export function statusOf({ response, duration }: LoggedRequest): string {
  if (response) return String(response.status)
  return duration === undefined ? 'Pending' : 'Failed'
}

const statusGroupOf = (entry: LoggedRequest) => statusOf(entry).replace(/\d\d$/, 'xx')

export const hasGoneWrong = (entry: LoggedRequest) => ['4xx', '5xx', 'Failed'].includes(statusGroupOf(entry))

export const filterLog = (entries: LoggedRequest[], { search, method, status }: LogFilter) =>
  entries.filter(
    (entry) =>
      entry.request.url.toLowerCase().includes(search.trim().toLowerCase()) &&
      (!method || entry.request.method === method) &&
      (!status || statusGroupOf(entry) === status),
  )

const LONGEST_SHOWN = 20_000

/** Formats headers or a body for display. Content too long to render is only in the export. */
export function readable(value: unknown): string {
  const text = typeof value === 'string' ? value : JSON.stringify(value, null, 2)
  if (!text) return 'None'
  return text.length > LONGEST_SHOWN ? `${text.slice(0, LONGEST_SHOWN)}…` : text
}
