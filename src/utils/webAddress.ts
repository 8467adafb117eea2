/** Whether an external URL is a web page, and not a script, a file, a phone call or another app. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\/[^\s/]/i.test(address)

/** Mail, telephone, SMS and the two app stores. */
const SYSTEM_LINK = /^(mailto|tel|sms|market|itms-apps|itms-appss):/i

/** Whether the system may open an external URL. Any other one could start another app, or a script. */
export const maySystemOpen = (address: string) => isWebAddress(address) || SYSTEM_LINK.test(address)

type Value = string | number | boolean | null | undefined

/** Appends the fields in their order, after any query that the address already has. */
export function withQuery(address: string, fields: Record<string, Value>) {
  const query = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
  return query.length > 0 ? `${address}${address.includes('?') ? '&' : '?'}${query.join('&')}` : address
}
