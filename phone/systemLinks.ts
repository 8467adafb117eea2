import { Linking } from 'react-native'
import { linkEventOf, type Branch, type LinkEvent } from '../src/native/Branch'
import { SECOND } from '../src/utils/time'

/** A link that starts the app arrives before Home has subscribed, so a new subscriber still gets a recent one. */
const REPLAY_FOR = 30 * SECOND

let latest: { address: string; event: LinkEvent; expiresAt: number } | undefined

const recentLink = () => (latest && latest.expiresAt > Date.now() ? latest : undefined)

/** For a build without Branch: delivers the links that the system opens, and those of tapped push messages. */
export function systemLinks(): Branch {
  const listeners = new Set<(event: LinkEvent) => void>()

  function openLink(address: string) {
    const event = linkEventOf(address)
    latest = { address, event, expiresAt: Date.now() + REPLAY_FOR }
    for (const listener of Array.from(listeners)) listener(event)
  }

  Linking.addEventListener('url', ({ url }) => openLink(url))
  Linking.getInitialURL().then(
    // If Android started the script without a window, this waits for one, and the link that opens it comes both ways.
    (address) => address && address !== latest?.address && openLink(address),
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
