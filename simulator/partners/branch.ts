import { Branch, linkEventOf, type LinkEvent } from '../../src/native/Branch'
import { standIn } from '../standIn'

const EXAMPLE_LINKS: Record<string, LinkEvent> = {
  link: linkEventOf('zuvi://open?screen=earnings'),
  referralLink: linkEventOf('zuvi://open?referringUserId=1001&referringUserName=Ann'),
  savingsLink: linkEventOf('zuvi://open?savings=BankFee'),
  brokenLink: { error: 'The link could not be resolved' },
}

export const branch = standIn(
  Branch,
  (phone) => ({
    setIdentity() {},
    logout() {},
    subscribe(listener) {
      const subscriptions = Object.keys(EXAMPLE_LINKS).map((event) => phone.listen(`Branch.${event}`, listener))
      const launch = phone.take('Branch.subscribe')
      if (launch?.outcome === 'startedByLink') listener((launch.data as LinkEvent | undefined) ?? EXAMPLE_LINKS.link)
      return () => subscriptions.forEach((unsubscribe) => unsubscribe())
    },
    openLink: (address) => phone.emit('Branch.link', linkEventOf(address)),
    async logCustomEvent() {},
  }),
  { outcomes: { subscribe: ['noLink', 'startedByLink'] }, events: EXAMPLE_LINKS },
)
