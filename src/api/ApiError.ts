import { isRecord } from '../utils/records'

/** The fields of a refusal that the app reads. Each is there only if the server sent it. */
export type Refusal = {
  message?: string
  errorMsg?: string
  code?: string
  title?: string
  retryType?: string
} & Record<string, unknown>

const TEXT_FIELDS = ['message', 'errorMsg', 'code', 'title', 'retryType']

/** A failed call. It holds no request and no header, so it is safe to pass on. */
export class ApiError extends Error {
  /** Absent when no usable answer came: the call may have been carried out or not. */
  readonly response?: { status: number; data: Refusal }

  constructor(message: string, answer?: { status: number; data: unknown }) {
    super(message)
    if (!answer) return
    const fields = Object.entries(isRecord(answer.data) ? answer.data : {})
    const wellTyped = fields.filter(([name, value]) => !TEXT_FIELDS.includes(name) || typeof value === 'string')
    this.response = { status: answer.status, data: Object.fromEntries(wellTyped) }
  }
}

/** What the server answered to a failed call, if it did. */
export const answerOf = (failure: unknown) => (failure instanceof ApiError ? failure.response : undefined)

/** A 4xx: the server has read the call and said no. After any other failure the outcome is open. */
export function wasRefused(failure: unknown): boolean {
  const status = answerOf(failure)?.status ?? 0
  return status >= 400 && status < 500
}

export const messageOf = (failure: unknown) =>
  isRecord(failure) && typeof failure.message === 'string' ? failure.message : String(failure)

/** All that an event may say of a failure, under `error` or `err`. */
export function describeFailure(failure: unknown): { message: string; status?: number } {
  const status = answerOf(failure)?.status
  return { message: messageOf(failure), ...(status && { status }) }
}

/** The `code` that a partner's failure carries, if any. */
export const codeOf = (failure: unknown) =>
  isRecord(failure) && failure.code != null ? String(failure.code) : undefined
