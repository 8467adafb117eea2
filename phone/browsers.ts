import CookieManager from '@preeternal/react-native-cookie-manager'
import { dismissBrowser, openBrowserAsync, WebBrowserPresentationStyle, WebBrowserResultType } from 'expo-web-browser'
import { Linking } from 'react-native'
import type { AddressOpener } from '../src/native/AddressOpener'
import type { InAppBrowser } from '../src/native/InAppBrowser'
import type { WebCookies } from '../src/native/WebCookies'
import { os } from '../src/utils/platform'
import { appState } from './system'

export const addressOpener: AddressOpener = {
  open: async (address) => void (await Linking.openURL(address)),
  canOpen: (address) => Linking.canOpenURL(address),
}

function watchForReturn() {
  let stop = () => {}
  const hasReturned = new Promise<void>((resolve) => {
    stop = appState.onChange((state) => state === 'active' && resolve())
  })
  return { hasReturned, stop }
}

/** The library has no options for animation, redirects or private sessions. */
export const inAppBrowser: InAppBrowser = {
  // Where Android has none, `open` rejects.
  isAvailable: async () => true,

  async open(address, options) {
    const { hasReturned, stop } = watchForReturn()
    try {
      const { type } = await openBrowserAsync(address, {
        dismissButtonStyle: options.dismissButtonStyle,
        presentationStyle:
          options.presentation === 'popover'
            ? WebBrowserPresentationStyle.POPOVER
            : WebBrowserPresentationStyle.FULL_SCREEN,
        showTitle: options.showTitle,
        toolbarColor: os === 'ios' ? options.barTintColor : options.toolbarColor,
        secondaryToolbarColor: options.secondaryToolbarColor,
        controlsColor: options.controlTintColor,
        readerMode: options.readerMode,
        // On Android it hides the address bar.
        enableBarCollapsing: os === 'ios' ? options.enableBarCollapsing : options.enableUrlBarHiding,
        enableDefaultShareMenuItem: options.enableDefaultShare,
        // In a task of its own, Android would bring a page that was left open back in place of this one.
        createTask: false,
      })
      // An iPhone answers this for every page after one that could not be shown.
      if (type === WebBrowserResultType.LOCKED) throw new Error('The in-app browser is locked')
      // Android resolves as soon as the browser is open.
      if (type === WebBrowserResultType.OPENED) await hasReturned
    } finally {
      stop()
    }
  },

  // Android has no such call, and needs none: a link that opens the app closes the page above it.
  close: async () => void (await dismissBrowser()),
}

export const webCookies: WebCookies = { clear: async () => void (await CookieManager.clearAllStores()) }
