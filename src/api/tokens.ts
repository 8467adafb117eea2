import { SecureStorage } from '../native/SecureStorage'

type TokenName = 'jwt' | 'refreshToken'

export const readToken = (name: TokenName) => SecureStorage.get(name)

// Background jobs call the server while the phone is locked.
export const writeToken = (name: TokenName, token: string) => SecureStorage.set(name, token, 'always')

export async function removeTokens() {
  await Promise.all([SecureStorage.remove('jwt'), SecureStorage.remove('refreshToken')])
}
