import { isRecord } from '../utils/records'

/** The fields of an error response that the app reads. All are optional. */
export type Refusal = {
  message?: string
  errorMsg?: string
  code?: string
  title?: string
  retryType?: string
} & Record<string, unknown>

type Answer = { status: number; data: unknown }

/**
 * A gateway or a captive portal has answered in place of the server: with a web page, whatever its status, or with a 404
 * in plain text, such as "default backend - 404".
 */
export const isFromGateway = ({ status, data }: Answer) =>
  typeof data === 'string' && (data.trimStart().startsWith('<') || (status === 404 && data.trim() !== ''))

const TEXT_FIELDS = ['message', 'errorMsg', 'code', 'title', 'retryType']

/** A failed request. It contains no request data or headers, so it is safe to pass on. */
export class ApiError extends Error {
  /** Undefined when the server itself sent no usable response: it may or may not have executed the call. */
  readonly response?: { status: number; data: Refusal }
  /** Also that of a gateway's answer, which is no response. */
  readonly status?: number

  constructor(message: string, answer?: Answer) {
    super(message)
    this.status = answer?.status
    if (!answer || isFromGateway(answer)) return
    const fields = Object.entries(isRecord(answer.data) ? answer.data : {})
    const wellTyped = fields.filter(([name, value]) => !TEXT_FIELDS.includes(name) || typeof value === 'string')
    this.response = { status: answer.status, data: Object.fromEntries(wellTyped) }
  }
}

/** The server's response to a failed call, if there was one. */
export const answerOf = (failure: unknown) => (failure instanceof ApiError ? failure.response : undefined)

/** A 4xx: the server has not executed the call. After any other failure the outcome is unknown. */
export function wasRefused(failure: unknown): boolean {
  const status = answerOf(failure)?.status ?? 0
  return status >= 400 && status < 500
}

/** The token is renewed, the server is too busy, or the request came too slowly: the same call may work later. */
const MAY_WORK_LATER = [401, 403, 408, 425, 429]

/** The server has refused the call for good: it is pointless to send it again. */
export const isFinalRefusal = (failure: unknown) =>
  wasRefused(failure) && !MAY_WORK_LATER.includes(answerOf(failure)!.status)

/** Also after a 500 of the server itself, with which it answers some values that it does not accept. */
export const isNotAccepted = (failure: unknown) => isFinalRefusal(failure) || answerOf(failure)?.status === 500

export const messageOf = (failure: unknown) =>
  isRecord(failure) && typeof failure.message === 'string' ? failure.message : String(failure)

/** The only form in which an error may go into an analytics event, under `error` or `err`. */
export function describeFailure(failure: unknown): { message: string; status?: number } {
  const status = answerOf(failure)?.status
  return { message: messageOf(failure), ...(status && { status }) }
}

/** The `code` that a partner's failure carries, if any. */
export const codeOf = (failure: unknown) =>
  isRecord(failure) && failure.code != null ? String(failure.code) : undefined
