import { Linking } from 'react-native'
import { linkEventOf, type Branch, type LinkEvent } from '../src/native/Branch'
import { SECOND } from '../src/utils/time'
import { keyValueStore, secureStorage } from './storage'

/** A link that starts the app arrives before Home has subscribed, so a new subscriber still gets a recent one. */
const REPLAY_FOR = 30 * SECOND

/** In the key-value store while the app restarts by itself. In secure storage, it holds the link to follow then. */
const RESTART_KEY = 'restartsInTimeZone'

let latest: { address: string; event: LinkEvent; expiresAt: number } | undefined

const recentLink = () => (latest && latest.expiresAt > Date.now() ? latest : undefined)

/** Keeps a link that has just brought the user back, which can contain a code. */
export async function prepareRestart() {
  await keyValueStore.set(RESTART_KEY, 'true')
  const link = recentLink()
  if (link) await secureStorage.set(RESTART_KEY, link.address, 'whileUnlocked')
}

export async function forgetRestart() {
  await keyValueStore.remove(RESTART_KEY)
  await secureStorage.remove(RESTART_KEY)
}

/** The link that started the app. After a restart by itself the system still returns it, although it was followed. */
export async function readInitialLink() {
  const hasRestarted = await keyValueStore.get(RESTART_KEY)
  if (!hasRestarted) return Linking.getInitialURL()
  return secureStorage.get(RESTART_KEY).finally(forgetRestart)
}

/** For a build without Branch: delivers the links that the system opens, and those of tapped push messages. */
export function systemLinks(): Branch {
  const listeners = new Set<(event: LinkEvent) => void>()

  function openLink(address: string) {
    const event = linkEventOf(address)
    latest = { address, event, expiresAt: Date.now() + REPLAY_FOR }
    for (const listener of Array.from(listeners)) listener(event)
  }

  Linking.addEventListener('url', ({ url }) => openLink(url))
  readInitialLink().then(
    (address) => address && openLink(address),
    () => {},
  )

  return {
    openLink,
    subscribe(listener) {
      listeners.add(listener)
      const missed = recentLink()
      // Not at once: the subscriber's navigator may still be mounting.
      const replay = missed && setTimeout(() => missed === latest && listener(missed.event))
      return () => {
        clearTimeout(replay)
        listeners.delete(listener)
      }
    },
    logout: () => void (latest = undefined),
    setIdentity() {},
    async logCustomEvent() {},
  }
}
