import { getDotPath, safeParse } from 'valibot'
import { AppState } from '../native/AppState'
import { sameUser } from '../utils/sameUser'
import { pause, SECOND } from '../utils/time'
import { withQuery } from '../utils/webAddress'
import { answerOf, ApiError, isFinalRefusal, isFromGateway } from './ApiError'
import { config } from './config'
import { deviceHeaders } from './deviceHeaders'
import { exchange, type Method } from './exchange'
import type { Schema } from './fields'
import { RefreshAnswer } from './records/user'
import { withRequestTimeout } from './requestTimeout'
import { noteCall, noteOutcome } from './serverContact'
import { readToken, replaceAccessToken } from './tokens'

const REQUEST_TIMEOUT = 60 * SECOND
const REFRESH_TIMEOUT = 30 * SECOND
const RETRY_DELAYS = [200, 400, 800]

/** What the client needs from the store. Injected, because this layer cannot import the store. */
type Session = {
  read(): { jwt: string | null; refreshToken: string | null; isLoggedIn: boolean }
  onRefreshed(jwt: string): void
  logOut(): void
}

export type Options<Data = unknown> = {
  params?: Record<string, string | number | boolean>
  /** Checks the body and gives `data` its type. An answer that does not match counts as failed. */
  schema?: Schema<Data>
  /**
   * May be retried after no response or a 5xx. Defaults to true except for POST; never set it on a call that pays,
   * claims or creates.
   */
  repeatable?: boolean
  /** The call is not tied to a user, so a log-out does not abort it. */
  forAnyUser?: boolean
  /** Asked before every try. After a "no" the call fails with a `NotSentError`. */
  maySend?: () => boolean
}

/** The data may not leave the phone any more. */
export class NotSentError extends Error {
  /** An operation that ends with it is rejected with `meta.aborted`, as after a log-out. */
  readonly name = 'AbortError'
  constructor() {
    super('The data may not be sent')
  }
}

type Answer<Data> = { data: Data; status: number; sentToken: string | null }

type Call = Omit<Options, 'schema'> & { method: Method; path: string; body?: unknown }

let session: Session
/** Computed at the first call: reading the time zone is slow, and must not delay the first screen. */
let headers: Record<string, string> | undefined
/** At most one refresh runs; every call waits for it. */
let refreshing: Promise<void> | undefined

export function connectApiClient(to: Session) {
  session = to
  headers = undefined
  refreshing = undefined
  readsAhead.clear()
}

/** The app's one HTTP client. Paths are relative to the API's base address; a full address is used as it is. */
export const apiClient = {
  get: <Data>(path: string, { schema, ...options }: Options<Data> = {}) =>
    read({ method: 'GET', path, ...options }).then(parsedWith(schema)),
  post: <Data>(path: string, body?: unknown, { schema, ...options }: Options<Data> = {}) =>
    request({ method: 'POST', path, body, ...options }).then(parsedWith(schema)),
  put: <Data>(path: string, body?: unknown, { schema, ...options }: Options<Data> = {}) =>
    request({ method: 'PUT', path, body, ...options }).then(parsedWith(schema)),
  delete: <Data>(path: string, { schema, ...options }: Options<Data> = {}) =>
    request({ method: 'DELETE', path, ...options }).then(parsedWith(schema)),
}

type SharedRead = { answer: Promise<Answer<unknown>>; isSameUser: () => boolean }

const readsOfThisMoment = new Map<string, SharedRead>()

const readsAhead = new Map<string, SharedRead>()
const AHEAD_AT_MOST = 10 * SECOND

/**
 * Sends a GET for a screen whose code is still loading. The first `get` with the same path and parameters takes the
 * answer, unless it failed, is 10 seconds old, or anything was changed on the server meanwhile.
 */
export function readAhead(path: string, params?: Options['params']) {
  const call: Call = { method: 'GET', path, params }
  const key = JSON.stringify(call)
  const answer = sendRead(key, call)
  readsAhead.set(key, { answer, isSameUser: sameUser() })
  const forget = () => readsAhead.delete(key)
  answer.catch(forget)
  setTimeout(forget, AHEAD_AT_MOST)
}

let isTriedOnce = false

/** Runs what sends reads that are repeated anyway: the client does not repeat them as well. */
export function triedOnce<Result>(send: () => Result): Result {
  isTriedOnce = true
  try {
    return send()
  } finally {
    isTriedOnce = false
  }
}

function takeReadAhead(key: string) {
  const read = readsAhead.get(key)
  readsAhead.delete(key)
  return read?.isSameUser() ? read.answer : undefined
}

/**
 * Components that mount together often make the same GET, and share one request. Once it has been sent nobody else can
 * join it, so no caller gets data older than its own call.
 */
function read(call: Call) {
  const key = JSON.stringify(call)
  const shared = readsOfThisMoment.get(key)
  if (shared?.isSameUser()) return shared.answer

  const answer = takeReadAhead(key) ?? sendRead(key, isTriedOnce ? { ...call, repeatable: false } : call)
  readsOfThisMoment.set(key, { answer, isSameUser: sameUser() })
  void Promise.resolve().then(() => readsOfThisMoment.delete(key))
  return answer
}

type OpenRead = { key: string; isSameUser: () => boolean; giveWayTo: (newer: Promise<Answer<unknown>>) => void }

/** The GETs without an answer, in the order in which they were sent. */
const openReads = new Set<OpenRead>()

/**
 * Sends a GET. A phone opens only a few connections to one server, so of the same GET at most two stay unanswered, the
 * oldest and the newest: one in between ends with the newest. An answer also ends the request before it, which could
 * only bring older data.
 */
function sendRead(key: string, call: Call): Promise<Answer<unknown>> {
  const [oldest, between] = [...openReads].filter((read) => read.key === key && read.isSameUser())
  const isReplaced = new AbortController()
  const answer = new Promise<Answer<unknown>>((resolve, reject) => {
    function giveWayTo(newer: Promise<Answer<unknown>>) {
      openReads.delete(read)
      resolve(newer)
      isReplaced.abort()
    }
    const read = { key, isSameUser: sameUser(), giveWayTo }
    openReads.add(read)
    void request(call, isReplaced.signal)
      .then(resolve, reject)
      .finally(() => openReads.delete(read))
  })
  between?.giveWayTo(answer)
  answer.then(
    () => oldest?.giveWayTo(answer),
    () => {},
  )
  return answer
}

function request(call: Call, endsWith?: AbortSignal): Promise<Answer<unknown>> {
  if (call.method !== 'GET') readsAhead.clear()
  const limit = { ms: REQUEST_TIMEOUT, endsWithUser: !call.forAnyUser, endsWith }
  return withRequestTimeout(limit, async (signal) => {
    let mayRefresh = isOurs(addressOf(call))
    const answer = await withRetries(call, signal, async () => {
      await refreshing?.catch(() => {
        if (!call.forAnyUser) throw new RefreshFailure(new ApiError('Request call failed'))
      })
      const first = await send(call, signal)
      if (!mayRefresh || !isTokenRefused(first)) return first
      mayRefresh = false
      await renewSession(first, signal).catch((failure: unknown) => {
        // The answer to the refresh is none to this call.
        throw new RefreshFailure(failure instanceof ApiError ? new ApiError(failure.message, first) : failure)
      })
      return send(call, signal)
    })
    return successful(answer)
  })
}

/** Wraps a failed token refresh so that it is not retried: the refresh has its own retries. */
class RefreshFailure {
  constructor(readonly reason: unknown) {}
}

async function withRetries(call: Call, signal: AbortSignal, attempt: () => Promise<Answer<unknown>>) {
  const delays = (call.repeatable ?? call.method !== 'POST') ? RETRY_DELAYS : []
  for (let tries = 0; ; tries++) {
    const isLast = tries === delays.length
    try {
      const answer = await attempt()
      if (isLast || answer.status < 500) return answer
    } catch (failure) {
      if (failure instanceof RefreshFailure) throw failure.reason
      if (isLast || signal.aborted || !(failure instanceof ApiError)) throw failure
    }
    await pause(delays[tries])
  }
}

async function send(call: Call, signal: AbortSignal): Promise<Answer<unknown>> {
  const url = addressOf(call)
  const token = isOurs(url) ? await currentToken() : null
  if (signal.aborted) throw new ApiError('Request call failed')
  if (call.maySend?.() === false) throw new NotSentError()
  headers ??= deviceHeaders()
  const outgoing = { method: call.method, url, body: call.body, headers: { ...headers } }
  if (token) outgoing.headers.authorization = token
  return { ...(await exchangeWithServer(outgoing, signal)), sentToken: token }
}

async function exchangeWithServer(...[outgoing, signal]: Parameters<typeof exchange>) {
  if (!outgoing.url.startsWith(config.API_URL)) return exchange(outgoing, signal)
  noteCall()
  try {
    const answer = await exchange(outgoing, signal)
    noteOutcome(answer.status < 500)
    return answer
  } catch (failure) {
    if (!signal.aborted) noteOutcome(false)
    throw failure
  }
}

function successful(answer: Answer<unknown>) {
  const { status } = answer
  if (status < 200 || status > 299) throw new ApiError(`Request failed with status code ${status}`, answer)
  // A captive portal returns 200 for every request.
  if (isFromGateway(answer)) throw new ApiError('The answer is a web page')
  return answer
}

const parsedWith =
  <Data>(schema: Schema<Data> | undefined) =>
  (answer: Answer<unknown>): Answer<Data> => {
    if (!schema) return answer as Answer<Data>
    const result = safeParse(schema, answer.data)
    if (result.success) return { ...answer, data: result.output }
    // Only the path: valibot's own message quotes the value, and answers hold secrets.
    throw new ApiError(`The answer lacks ${getDotPath(result.issues[0]) ?? 'a valid body'}`)
  }

const currentToken = async () => (await readToken('jwt')) || session.read().jwt

async function currentRefreshToken() {
  const { refreshToken, isLoggedIn } = session.read()
  // Secure storage that could not be read at the start may be readable by now.
  return refreshToken ?? (isLoggedIn ? readToken('refreshToken') : null)
}

const isTokenRefused = ({ status }: { status: number }) => status === 401 || status === 403

async function renewSession(refusal: Answer<unknown>, signal: AbortSignal) {
  const [token, refreshToken] = await Promise.all([currentToken(), currentRefreshToken()])
  // Another user may be signed in by now.
  if (signal.aborted) return
  // A slow rejection can arrive after another call has already refreshed the token.
  if (!refreshing && token && token !== refusal.sentToken) return

  if (refreshToken) {
    refreshing ??= refresh(refreshToken).finally(() => (refreshing = undefined))
    await refreshing
  } else if (!isFromGateway(refusal) && (session.read().isLoggedIn || token)) {
    endSession()
  }
}

async function refresh(refreshToken: string) {
  const call: Call = { method: 'POST', path: '/refreshAccessToken', body: { refreshToken }, repeatable: true }
  try {
    await withRequestTimeout({ ms: REFRESH_TIMEOUT, endsWithUser: true }, async (signal) => {
      const answer = await withRetries(call, signal, () => send(call, signal))
      const { jwt } = parsedWith(RefreshAnswer)(successful(answer)).data
      if (signal.aborted) return
      session.onRefreshed(jwt)
      await replaceAccessToken(jwt)
    })
  } catch (failure) {
    // Only the server's own refusal ends the session: no network failure, busy server or gateway.
    const answer = answerOf(failure)
    if (answer && (isTokenRefused(answer) || isFinalRefusal(failure))) endSession()
    throw failure
  }
}

function endSession() {
  if (AppState.current !== 'background') session.logOut()
}

function addressOf({ path, params = {} }: Call): string {
  const isFull = /^https?:\/\//.test(path)
  // A URL that the build does not set is an empty string.
  if (!isFull && !(path && config.API_URL)) throw new ApiError('This build has no address for the call')
  const address = isFull ? path : `${config.API_URL}/${path.replace(/^\//, '')}`
  return withQuery(address, params)
}

/** The session token is sent only to these URLs. */
const isOurs = (url: string) =>
  url.startsWith(`${config.API_URL}/`) ||
  [config.RECEIPT_LAMBDA_URL, config.HEALTH_METRICS_LAMBDA_URL, config.ROVER_LAMBDA_URL].includes(url)
