import { theme } from '../theme/theme'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { isWebAddress, maySystemOpen } from '../utils/webAddress'
import { AddressOpener } from './AddressOpener'
import { InAppBrowser, type InAppBrowserOptions } from './InAppBrowser'

type Options = Partial<InAppBrowserOptions> & {
  /** With false nothing opens when the in-app browser is missing or fails. */
  orSystemBrowser?: boolean
}

/** The darker bars on iOS that the sidebar's pages and the retailers' own pages open with. */
export const INDIGO_BAR_TINT = '#453AA4'

const USUAL: InAppBrowserOptions = {
  dismissButtonStyle: 'close',
  presentation: 'fullScreen',
  animated: false,
  showTitle: true,
  barTintColor: theme.ZUVI_PURPLE,
  controlTintColor: 'white',
  toolbarColor: theme.ZUVI_PURPLE,
  secondaryToolbarColor: theme.ZUVI_BLACK,
  readerMode: false,
  enableBarCollapsing: false,
  enableUrlBarHiding: true,
  enableDefaultShare: true,
  forceCloseOnRedirection: false,
  privateSession: false,
}

/**
 * Opens a page in the in-app browser and resolves when the user closes it. If that browser is missing or fails, opens
 * the system browser and resolves immediately. Never rejects: false means that nothing opened.
 */
export async function openInApp(address: string, { orSystemBrowser = true, ...options }: Options = {}) {
  const opened = isWebAddress(address) && (await showInApp(address, { ...USUAL, ...options }).catch(() => false))
  return opened || (orSystemBrowser && openOutside(address))
}

/** Resolves when no page of the in-app browser lies over the app any more. Never rejects. */
export async function closeInApp() {
  await waitAtMost(SECOND, InAppBrowser.close()).catch(() => {})
}

/**
 * Opens a web page with the system, or a link into an app. Never rejects: false means that no app handled it, or that it
 * is a script or a file.
 */
export async function openOutside(address: string) {
  if (!maySystemOpen(address)) return false
  return AddressOpener.open(address).then(
    () => true,
    () => false,
  )
}

async function showInApp(address: string, options: InAppBrowserOptions) {
  if (!(await InAppBrowser.isAvailable())) return false
  await InAppBrowser.open(address, options)
  return true
}
