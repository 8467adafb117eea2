import { KeyValueStore } from '../native/KeyValueStore'
import { SecureStorage } from '../native/SecureStorage'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { withRequestTimeout } from './requestTimeout'

type TokenName = 'jwt' | 'refreshToken'

/** If secure storage hangs, the user must not be left half signed in or out. */
const STORAGE_TIMEOUT = 5 * SECOND

/** Tokens that may still be stored and are not read: those whose write was aborted, and one that cannot be replaced. */
const abandoned = new Set<string | null>()

/** In the key-value store from a log-out that could not remove the tokens until the next sign-in. */
const REVOKED_KEY = 'tokensRevoked'
const FALLBACK_LIMIT = 2 * SECOND

let areRevoked = Promise.resolve(false)
let areLeft = false

/** Whether the last log-out has left tokens that sign its person in again at the next start. */
export const areTokensLeft = () => areLeft

const reads = new Map<TokenName, Promise<string | null>>()

/**
 * Calls of one moment share a read. Android's key store can take a tenth of a second for each, and reads one after the
 * other on the thread that also sends the calls.
 */
function readStored(name: TokenName) {
  const running = reads.get(name)
  if (running) return running
  const read = withRequestTimeout({ ms: STORAGE_TIMEOUT, endsWithUser: false }, () => SecureStorage.get(name))
  reads.set(name, read)
  const forget = () => void (reads.get(name) === read && reads.delete(name))
  read.then(forget, forget)
  return read
}

/** Nobody may join a read that began before the change had ended: it can bring the old token. */
function changing(name: TokenName, change: Promise<void>) {
  reads.delete(name)
  return change.finally(() => reads.delete(name))
}

// Background jobs call the server while the phone is locked.
const store = (name: TokenName, token: string) => changing(name, SecureStorage.set(name, token, 'always'))
const remove = (name: TokenName) => changing(name, SecureStorage.remove(name))

const forBoth = (change: (name: TokenName) => Promise<void>) => Promise.all([change('jwt'), change('refreshToken')])
const removeBoth = () => forBoth(remove)
/** On a phone without free storage, this may work where a removal fails. */
const overwriteBoth = () => forBoth((name) => store(name, ''))

/** Call it at the start, before any token is read. Tokens that a log-out left behind are ignored, and removed now. */
export function finishEarlierLogOut() {
  areRevoked = waitAtMost(FALLBACK_LIMIT, KeyValueStore.get(REVOKED_KEY)).then(Boolean, () => false)
  areRevoked.then((revoked) => (revoked ? removeBoth() : undefined)).catch(() => {})
}

async function setRevoked(revoked: boolean) {
  areRevoked = Promise.resolve(revoked)
  return hasWorked(
    revoked
      ? KeyValueStore.set(REVOKED_KEY, 'true')
      : KeyValueStore.remove(REVOKED_KEY).catch(() => KeyValueStore.set(REVOKED_KEY, '')),
  )
}

const hasWorked = (change: Promise<unknown>) =>
  waitAtMost(
    FALLBACK_LIMIT,
    change.then(
      () => true,
      () => false,
    ),
  )

export async function readToken(name: TokenName) {
  const token = await readStored(name)
  return (await areRevoked) || abandoned.has(token) ? null : token || null
}

/** Rejects if the user logs out first; a write that completes after that is undone. */
export const writeToken = (name: TokenName, token: string) =>
  withRequestTimeout({ ms: STORAGE_TIMEOUT, endsWithUser: true }, async (signal) => {
    signal.addEventListener('abort', () => abandoned.add(token))
    await store(name, token)
    if (signal.aborted) await remove(name)
  })

/** Never rejects. On a phone without free storage the old token stays, and is read only at the next start. */
export function replaceAccessToken(jwt: string) {
  const old = readToken('jwt').catch(() => null)
  return writeToken('jwt', jwt).catch(async () => void abandoned.add(await old))
}

/** Stores both tokens or neither: one alone would sign the user in at the next start. */
export async function writeTokens({ jwt, refreshToken }: Record<TokenName, string>) {
  try {
    await writeToken('jwt', jwt)
    await writeToken('refreshToken', refreshToken)
  } catch (failure) {
    await removeTokens().catch(() => {})
    throw failure
  }
  await setRevoked(false)
}

/** Even when it fails, the tokens are not read again: not in this run, nor in the next unless `areTokensLeft()`. */
export async function removeTokens() {
  try {
    await withRequestTimeout({ ms: STORAGE_TIMEOUT, endsWithUser: false }, removeBoth)
    areLeft = false
  } catch (failure) {
    areLeft = !(await setRevoked(true)) && !(await hasWorked(overwriteBoth()))
    throw failure
  }
}
