import { inBrowser } from '../utils/platform'
import { parseJson } from '../utils/records'
import { ApiError } from './ApiError'
import { logRequest } from './networkLog'

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

type Outgoing = { method: Method; url: string; headers: Record<string, string>; body?: unknown }

/** Sends one HTTP request and returns the response, whatever its status. Rejects if there is no response. */
export async function exchange({ method, url, headers, body }: Outgoing, signal: AbortSignal) {
  const logEnd = logRequest({ method, url, headers, body })
  try {
    // A browser's cache holds a GET back while an earlier one for the same URL is unanswered: no retry would go out.
    const cache = inBrowser ? 'no-store' : undefined
    const response = await fetch(url, { method, headers, body: JSON.stringify(body), signal, cache })
    const text = await response.text()
    const data = parseJson(text) ?? text
    logEnd({ status: response.status, headers: Object.fromEntries(response.headers), body: data })
    return { status: response.status, data }
  } catch {
    logEnd()
    throw new ApiError('Network Error')
  }
}
