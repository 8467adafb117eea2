import { Linking } from 'react-native'
import { linkEventOf, type Branch, type LinkEvent } from '../src/native/Branch'
import { SECOND } from '../src/utils/time'

/** A link that starts the app arrives before Home has subscribed, so a new subscriber still gets a recent one. */
const REPLAY_FOR = 30 * SECOND
/** Nobody leaves the app and taps the same link again so soon. */
const SAME_TAP_WITHIN = 5 * SECOND

let latest: { address: string; event: LinkEvent; openedAt: number } | undefined

const latestWithin = (ms: number) => (latest && Math.abs(Date.now() - latest.openedAt) < ms ? latest : undefined)

/** For a build without Branch: delivers the links that the system opens, and those of tapped push messages. */
export function systemLinks(): Branch {
  const listeners = new Set<(event: LinkEvent) => void>()

  function openLink(address: string) {
    const event = linkEventOf(address)
    latest = { address, event, openedAt: Date.now() }
    for (const listener of Array.from(listeners)) listener(event)
  }

  // Android may report the link that opens its window in both ways: as an event first if the script was running, and
  // second if the link has started it.
  Linking.addEventListener('url', ({ url }) => {
    if (url !== latestWithin(SAME_TAP_WITHIN)?.address) openLink(url)
  })
  Linking.getInitialURL().then(
    (address) => address && address !== latest?.address && openLink(address),
    () => {},
  )

  return {
    openLink,
    subscribe(listener) {
      listeners.add(listener)
      const missed = latestWithin(REPLAY_FOR)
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
