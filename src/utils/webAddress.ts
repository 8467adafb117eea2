/** Whether an external URL is a web page, and not a script, a file, a phone call or another app. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\/[^\s/]/i.test(address)

/** A script, a file or a document: no app that the system could start. */
const NO_APP = /^(javascript|data|file|content|about|blob):/i

/** Whether the system may open an external URL: a web page, or a link into an app such as a game or the phone's own. */
export const maySystemOpen = (address: string) => /^[a-z][a-z\d+.-]*:/i.test(address) && !NO_APP.test(address)

type Value = string | number | boolean | null | undefined

/** Appends the fields in their order, after any query that the address already has. */
export function withQuery(address: string, fields: Record<string, Value>) {
  const query = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
  return query.length > 0 ? `${address}${address.includes('?') ? '&' : '?'}${query.join('&')}` : address
}
