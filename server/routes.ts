import type { IncomingHttpHeaders } from 'node:http'
import type { Account, Accounts } from './accounts'

export type Request = {
  /** The `:name` parts of the path. */
  params: Record<string, string>
  query: Record<string, string>
  /** Unvalidated: check each field you use. */
  body: Record<string, unknown>
  /** The path with its query, as it was sent. */
  url: string
  headers: IncomingHttpHeaders
  /** The address under which the caller reached this server. */
  origin: string
  accounts: Accounts
  /** Sends a text message to the terminal and to the simulated phone. */
  sendText(to: string, text: string): void
  /** Takes the last text message off the simulated phone's screen, once its code is used. */
  dismissText(): void
}

/** Returns the body of a 200, or `reply(status, body)`; throws `refuse(status, body)`. */
export type Handler<Extra = object> = (request: Request & Extra) => unknown

export type Routes = {
  /** By "METHOD /path", relative to /api/v1 unless it starts with /Live, /site or /simulator. */
  signedIn?: Record<string, Handler<{ account: Account }>>
  /** The same for calls that need no token. */
  open?: Record<string, Handler>
}

export class Reply {
  constructor(
    readonly status: number,
    readonly body: unknown = {},
    /** The body is JSON unless a type is given. */
    readonly type?: string,
  ) {}
}

export const reply = (status: number, body?: unknown) => new Reply(status, body)

export const webPage = (html: string) => new Reply(200, html, 'text/html; charset=utf-8')

/** A business error. Never 401 or 403: those mean an expired token and can log the user out. */
export const refuse = (status: 400 | 404 | 409, body: Record<string, unknown>) => new Reply(status, body)

/** For a caller without a token, who names the user. */
export function accountOf(accounts: Accounts, userId: unknown): Account {
  const account = accounts.byId(userId)
  if (!account) throw refuse(404, { message: 'There is no such user' })
  return account
}

/** The `:name` parts of a call such as "PUT /tasks/7", if it fits the pattern. */
export function match(pattern: string, call: string): Record<string, string> | undefined {
  const [wanted, given] = [pattern.split('/'), call.split('/')]
  const fits = wanted.length === given.length && wanted.every((part, i) => part.startsWith(':') || part === given[i])
  if (!fits) return undefined
  return Object.fromEntries(wanted.flatMap((part, i) => (part.startsWith(':') ? [[part.slice(1), given[i]]] : [])))
}

/** A route without `:name` parts wins over one with them. */
export function findRoute<Found>(routes: Record<string, Found>, call: string) {
  for (const pattern of [call, ...Object.keys(routes)]) {
    const params = Object.hasOwn(routes, pattern) && match(pattern, call)
    if (params) return { handler: routes[pattern], params }
  }
}

/** The entries on the page that the query asks for, from 1; none past the end. */
export function pageOf<Entry>(entries: Entry[], { page }: Request['query'], size: number): Entry[] {
  if (!/^[1-9]\d*$/.test(page ?? '')) throw refuse(400, { message: 'Pages count from 1' })
  return entries.slice((Number(page) - 1) * size, Number(page) * size)
}
