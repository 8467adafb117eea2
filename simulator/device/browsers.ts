import { AddressOpener } from '../../src/native/AddressOpener'
import { InAppBrowser } from '../../src/native/InAppBrowser'
import { pause } from '../../src/utils/time'
import { standIn } from '../standIn'

const isWebPage = (address: string) => /^https?:\/\//i.test(address)
const hasScheme = (address: string) => /^[a-z][a-z\d+.-]*:/i.test(address)

export const addressOpener = standIn(
  AddressOpener,
  (phone) => ({
    async open(address) {
      const chosen = phone.take('AddressOpener.open')
      if (chosen?.outcome === 'cannotOpen' || !hasScheme(address)) throw new Error('Nothing can open this address')
      // With "opened" chosen beforehand, the app simply stays in front.
      if (chosen) return
      const otherApp = isWebPage(address)
        ? { title: 'System browser', page: { address } }
        : { title: 'Another app', text: address }
      void phone.whileAway('otherApp', () => phone.show({ ...otherApp, outcomes: { back: 'Back to Zuvi' } }))
    },
    canOpen: async (address) => phone.take('AddressOpener.canOpen')?.outcome !== 'no' && hasScheme(address),
  }),
  { outcomes: { open: ['opened', 'cannotOpen'], canOpen: ['yes', 'no'] } },
)

export const inAppBrowser = standIn(
  InAppBrowser,
  (phone) => {
    let closer: AbortController | undefined
    return {
      isAvailable: async () => phone.take('InAppBrowser.isAvailable')?.outcome !== 'unavailable',
      async open(address, { dismissButtonStyle, barTintColor, toolbarColor }) {
        if (!isWebPage(address)) throw new Error('The in-app browser shows only web pages')
        closer = new AbortController()
        await phone.ask('InAppBrowser.open', {
          title: 'In-app browser',
          page: { address, barColor: phone.os === 'ios' ? barTintColor : toolbarColor },
          outcomes: { closed: dismissButtonStyle === 'cancel' ? 'Cancel' : 'Close' },
          closer: closer.signal,
        })
        closer = undefined
      },
      async close() {
        if (!closer) throw new Error('The in-app browser is not open')
        closer.abort()
        // As on an iPhone, `open` settles first.
        await pause(0)
      },
    }
  },
  { outcomes: { isAvailable: ['available', 'unavailable'], open: ['closed'] } },
)
