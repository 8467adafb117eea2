/** Whether an external URL is a web page, and not a script, a file, a phone call or another app. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\/[^\s/]/i.test(address)
