import { onTestFinished } from 'vitest'
import { EXAMPLES, type ExampleName } from '../server/accounts'
import { TEXTED_CODE } from '../server/api/session'
import { startServer, type ServerOptions } from '../server/server'
import { abortAllRequests } from '../src/api/requestTimeout'
import { SecureStorage } from '../src/native/SecureStorage'
import { getCurrentUser } from '../src/store/auth/authOperations'
import { createPhoneVerification, verifyAndLogin } from '../src/store/phoneVerification/phoneVerificationOperations'
import { createAppStore } from '../src/store/store'
import type { OS } from '../src/utils/platform'
import { endUserSession } from '../src/utils/sameUser'
import { setGrants, type Grants } from './device/grants'
import { diskInMemory } from './diskInMemory'
import { installPhone } from './installPhone'
import { usageAccess } from './modules/packageStats'

type Options = ServerOptions & {
  /** The example account whose tokens are stored on the phone. Without one, nobody is signed in. */
  user?: ExampleName
  os?: OS
  /** The permission prompts already answered. All others have not been shown yet. */
  permissions?: Grants
}

/** A local server and a simulated phone for one test, with the app not started yet. */
export async function startTestPhone({ user, os = 'ios', permissions, ...serverOptions }: Options = {}) {
  const server = await startServer(serverOptions)
  const setup = { os, localServer: server.url, disk: diskInMemory(), keychain: diskInMemory() }
  const phone = installPhone(setup, { inBrowser: false })
  if (permissions) setGrants(phone, permissions)
  usageAccess(phone).set(true)
  if (user) for (const [name, token] of Object.entries(server.signIn(user))) setup.keychain.setItem(name, token)

  onTestFinished(() => {
    // What the test left running must not reach the server of the next one.
    endUserSession()
    abortAllRequests()
    return server.close()
  })
  return { server, phone }
}

/** Creates the store on the installed phone, as app startup does. Call it again for a restart. */
export async function startStore() {
  const { store, persistor } = createAppStore()
  await persistor.bootstrapped

  /** Signs in as a person does: asks for a code, and types it. */
  async function signIn(name: ExampleName) {
    const { phoneNumber } = EXAMPLES[name].user
    await store.dispatch(createPhoneVerification({ phoneNumber, verificationType: 'login' })).unwrap()
    await store.dispatch(verifyAndLogin({ phoneNumber, code: TEXTED_CODE })).unwrap()
  }
  return { store, persistor, dispatch: store.dispatch, state: store.getState, signIn }
}

/** The app without its screens, talking HTTP to a server of its own; `user` is signed in and fetched. */
export async function startTestApp(options: Options = {}) {
  const world = await startTestPhone(options)
  const app = await startStore()
  if (options.user) await app.dispatch(getCurrentUser()).unwrap()
  return { ...world, ...app }
}

/** The session tokens in secure storage. */
export async function storedTokens() {
  const tokens = await Promise.all([SecureStorage.get('jwt'), SecureStorage.get('refreshToken')])
  return tokens.filter((token) => token !== null)
}
