import { SecureStorage } from '../native/SecureStorage'
import { SECOND } from '../utils/time'
import { withRequestTimeout } from './requestTimeout'

type TokenName = 'jwt' | 'refreshToken'

/** Secure storage that stays silent must not leave anybody half signed in or out. */
const STORAGE_LIMIT = 5 * SECOND

/** Tokens whose write was cut off. It may land all the same, and be read before it is taken back. */
const abandoned = new Set<string | null>()

export async function readToken(name: TokenName) {
  const token = await SecureStorage.get(name)
  return abandoned.has(token) ? null : token
}

/** Fails when its user leaves first; a write that lands after that is taken back. */
export const writeToken = (name: TokenName, token: string) =>
  withRequestTimeout({ ms: STORAGE_LIMIT, endsWithUser: true }, async (signal) => {
    signal.addEventListener('abort', () => abandoned.add(token))
    // Background jobs call the server while the phone is locked.
    await SecureStorage.set(name, token, 'always')
    if (signal.aborted) await SecureStorage.remove(name)
  })

/** Stores both or neither: one alone would sign its user in at the next start. */
export async function writeTokens({ jwt, refreshToken }: Record<TokenName, string>) {
  try {
    await writeToken('jwt', jwt)
    await writeToken('refreshToken', refreshToken)
  } catch (failure) {
    await removeTokens().catch(() => {})
    throw failure
  }
}

export const removeTokens = () =>
  withRequestTimeout({ ms: STORAGE_LIMIT, endsWithUser: false }, async () => {
    await Promise.all([SecureStorage.remove('jwt'), SecureStorage.remove('refreshToken')])
  })
