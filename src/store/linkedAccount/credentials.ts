import { SecureStorage } from '../../native/SecureStorage'
import { isRecord, parseJson } from '../../utils/records'

export type Credentials = { email: string; password: string }

/** Keeps a retailer's sign-in for the automatic re-login. It outlives unlinking and log-out. */
export const storeCredentials = (retailer: string, userId: number, credentials: Credentials) =>
  SecureStorage.set(`${retailer}_${userId}`, JSON.stringify(credentials), 'whileUnlocked')

// Not the parser's own failure: its message quotes the text, password and all.
export function readCredentials(text: string): Credentials {
  const stored = parseJson(text)
  if (!isRecord(stored)) throw new Error('The stored credentials cannot be read')
  return { email: String(stored.email ?? ''), password: String(stored.password ?? '') }
}
