import { Device } from '../native/Device'
import type { LoggedRequest } from './networkLog'

// HAR requires these fields on every message; -1 means that the size is unknown.
const UNKNOWN = { httpVersion: 'HTTP/1.1', cookies: [], headersSize: -1, bodySize: -1 }

const pairs = (record: Record<string, string> = {}) => Object.entries(record).map(([name, value]) => ({ name, value }))

const textOf = (body: unknown = '') => (typeof body === 'string' ? body : JSON.stringify(body))

function archiveEntry({ startedAt, duration = 0, request, response }: LoggedRequest) {
  const text = textOf(response?.body)
  return {
    startedDateTime: new Date(startedAt).toISOString(),
    time: duration,
    request: {
      ...UNKNOWN,
      method: request.method,
      url: request.url,
      headers: pairs(request.headers),
      queryString: pairs(Object.fromEntries(new URLSearchParams(request.url.split('?')[1]))),
      ...(request.body !== undefined && { postData: { mimeType: 'application/json', text: textOf(request.body) } }),
    },
    response: {
      ...UNKNOWN,
      status: response?.status ?? 0,
      statusText: '',
      headers: pairs(response?.headers),
      content: { size: text.length, mimeType: response?.headers['content-type'] ?? '', text },
      redirectURL: '',
    },
    cache: {},
    timings: { send: 0, wait: duration, receive: 0 },
  }
}

/** The entries of the network log as the text of an HTTP archive (HAR 1.2), oldest first. */
export function httpArchive(entries: LoggedRequest[]): string {
  const creator = { name: 'Zuvi', version: Device.appVersion }
  return JSON.stringify({ log: { version: '1.2', creator, entries: entries.map(archiveEntry).reverse() } }, null, 2)
}
