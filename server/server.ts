import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { text } from 'node:stream/consumers'
import type { Assignment } from '../src/api/records/experiments'
import { isRecord, parseJson } from '../src/utils/records'
import { Accounts, type ExampleName } from './accounts'
import { ROUTES } from './allRoutes'
import { Faults, hasOwnAnswer, type PlannedAnswer } from './faults'
import { fileIn } from './files'
import { findRoute, match, reply, Reply, webPage, type Request } from './routes'

export type ServerOptions = {
  port?: number
  /** The folder of the built app, which is then served too. */
  app?: string
  /** Cohorts for every account, by experiment: a name, or a name with its value. All others are "control". */
  experiments?: Record<string, string | Assignment>
  onText?: (message: TextMessage) => void
}

export type TextMessage = { to: string; text: string }

/** A call as it arrived, named like its route: "PUT /tasks/7". */
type Received = Pick<Request, 'query' | 'body' | 'url' | 'headers'> & { call: string }

export type LocalServer = Awaited<ReturnType<typeof startServer>>

const signedInRoutes = Object.fromEntries(ROUTES.flatMap((routes) => Object.entries(routes.signedIn ?? {})))
const openRoutes = Object.fromEntries(ROUTES.flatMap((routes) => Object.entries(routes.open ?? {})))

const isCall = (path: string) => /^\/(api|Live|site|simulator)\//.test(path)

/** Starts a server with its own data, on loopback. */
export async function startServer({ port = 0, app, experiments = {}, onText }: ServerOptions = {}) {
  const accounts = new Accounts()
  accounts.assign(experiments)
  const faults = new Faults()
  const received: Received[] = []
  const texts: TextMessage[] = []
  const phones = new Set<ServerResponse>()

  function sendText(to: string, text: string) {
    const message = { to, text }
    texts.push(message)
    onText?.(message)
    for (const phone of phones) phone.write(`data: ${JSON.stringify(message)}\n\n`)
  }

  function dismissText() {
    for (const phone of phones) phone.write('event: dismiss\ndata:\n\n')
  }

  /** Keeps the connection open, so that the simulated phone gets each text message as it is sent. */
  function streamTexts(response: ServerResponse) {
    response.writeHead(200, { 'Content-Type': 'text/event-stream' }).write('\n')
    phones.add(response.on('close', () => phones.delete(response)))
  }

  async function carryOut({ call, ...sent }: Received): Promise<Reply> {
    const request = { ...sent, origin: `http://${sent.headers.host}`, accounts, sendText, dismissText }
    const open = findRoute(openRoutes, call)
    const signedIn = findRoute(signedInRoutes, call)
    const account = accounts.byAccessToken(sent.headers.authorization)
    try {
      if (open) return asReply(await open.handler({ ...request, params: open.params }))
      if (!signedIn) return reply(404, { message: `There is no ${call}` })
      // A deletion whose response was lost is retried, and the retry must succeed.
      const isGone = account?.isDeleted && call !== 'DELETE /user'
      if (!account || isGone) return reply(401, { message: 'The access token is missing or too old' })
      return asReply(await signedIn.handler({ ...request, params: signedIn.params, account }))
    } catch (thrown) {
      if (thrown instanceof Reply) return thrown
      throw thrown
    }
  }

  async function serve(request: IncomingMessage, response: ServerResponse) {
    const { pathname, searchParams } = new URL(request.url!, 'http://localhost')
    if (request.method === 'OPTIONS') return send(response, new Reply(204, '', 'text/plain'))
    if (pathname === '/simulator/texts') return streamTexts(response)
    if (!isCall(pathname))
      return send(response, app ? fileIn(app, pathname === '/' ? 'index.html' : pathname) : reply(404))

    const body = parseJson(await text(request))
    const call = `${request.method} ${pathname.replace(/^\/api\/v1/, '')}`
    const arrived = {
      call,
      query: Object.fromEntries(searchParams),
      body: isRecord(body) ? body : {},
      url: request.url!,
      headers: request.headers,
    }
    received.push(arrived)

    const fault = faults.take(call)
    if (fault === 'silent') return
    if (fault === 'twice' || (isRecord(fault) && fault.isExecuted)) await carryOut(arrived)
    const answer = hasOwnAnswer(fault) ? await carryOut(arrived) : plannedReply(fault)
    await faults.released(call)
    if (answer && fault !== 'lost') send(response, answer)
    else breakConnection(response)
  }

  const http = createServer((request, response) =>
    serve(request, response).catch((failure: unknown) => {
      if (response.destroyed) return
      console.error(failure)
      send(response, reply(500, { message: 'The local server failed' }))
    }),
  )
  await new Promise<void>((resolve, reject) => http.once('error', reject).listen(port, '127.0.0.1', resolve))

  return {
    url: `http://127.0.0.1:${(http.address() as AddressInfo).port}`,
    accounts,
    account: accounts.example,
    signIn: (name: ExampleName) => accounts.signIn(accounts.example(name)),
    texts,
    /** The calls so far that fit a pattern like "PUT /tasks/:id"; all of them without one. */
    calls: (pattern?: string) => received.filter(({ call }) => !pattern || match(pattern, call)),
    next: faults.next,
    always: faults.always,
    hold: faults.hold,
    close: () => new Promise<void>((resolve) => http.close(() => resolve()).closeAllConnections()),
  }
}

// Serialised immediately, so that a held response contains the data from the time of the request.
function asReply(result: unknown): Reply {
  return result instanceof Reply ? result : reply(200, structuredClone(result ?? {}))
}

function plannedReply(fault: number | PlannedAnswer | 'html' | 'empty' | 'offline') {
  if (fault === 'offline') return undefined
  if (fault === 'html') return webPage('<!doctype html><title>Sign in to this network</title>')
  if (fault === 'empty') return reply(200)
  return typeof fault === 'number' ? reply(fault) : reply(fault.status, fault.body)
}

const ALLOWED_HEADERS =
  'Content-Type, user-agent, appVersion, deviceCarrier, deviceName, metricSystem, timeFormat, timeZone, ' +
  'temperatureUnit, calendar, country, currencies, locales, primaryLocale, primaryCurrency, authorization'

function send(response: ServerResponse, { status, body, type }: Reply) {
  const { origin = '' } = response.req.headers
  if (/^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin)) {
    response.setHeader('Access-Control-Allow-Origin', origin)
    response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE')
    response.setHeader('Access-Control-Allow-Headers', ALLOWED_HEADERS)
    response.setHeader('Access-Control-Max-Age', '86400')
  }
  // Without "no-store" a browser queues identical GETs behind each other.
  response.writeHead(status, {
    'Content-Type': type ?? 'application/json',
    ...(!type && { 'Cache-Control': 'no-store' }),
  })
  response.end(type ? (body as string | Buffer) : JSON.stringify(body))
}

// Just closing the connection would make a browser resend the request. A malformed response does not.
function breakConnection(response: ServerResponse) {
  response.socket?.end('HTTP/1.1 200 OK\r\nContent-Length: 1\r\nContent-Length: 2\r\n\r\n')
}
