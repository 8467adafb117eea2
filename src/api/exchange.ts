import { parseJson } from '../utils/records'
import { ApiError } from './ApiError'

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export type Outgoing = { method: Method; url: string; headers: Record<string, string>; body?: unknown }

/** One request over the wire and its answer, whatever the status. Rejects when none comes. */
export async function exchange({ method, url, headers, body }: Outgoing, signal: AbortSignal) {
  try {
    const response = await fetch(url, { method, headers, body: JSON.stringify(body), signal })
    const text = await response.text()
    return { status: response.status, data: parseJson(text) ?? text }
  } catch {
    throw new ApiError('Network Error')
  }
}
