/** An address, or a page of our own under a base address. */
export type WebSource = { uri: string } | { html: string; baseUrl?: string }

function originOf(address: string | undefined) {
  try {
    const { origin } = new URL(address ?? '')
    return origin === 'null' ? undefined : origin
  } catch {
    return undefined
  }
}

/** Whether a message from this URL comes from the page that the app opened, and not from one it navigated to. */
export function isOwnPage(source: WebSource, address: string) {
  if ('html' in source && address === 'about:blank') return true
  const origin = originOf('uri' in source ? source.uri : source.baseUrl)
  return origin !== undefined && origin === originOf(address)
}

// An old web view drops a script whole for syntax that it does not know. So these hold no `?.`, `??` or `catch {`.

/**
 * Android gives a page that the app does not hear a bridge without `postMessage`, and partners' pages fail at it. The web
 * view reads the bridge back once, right after it has set it. The page then finds none, as on iOS, and may set its own.
 */
const HIDE_BRIDGE = `
  let given
  if (!('ReactNativeWebView' in window)) Object.defineProperty(window, 'ReactNativeWebView', {
    configurable: true,
    set(bridge) { given = bridge },
    get() {
      if (given) delete window.ReactNativeWebView
      return given
    },
  })`

/**
 * Android opens nothing for a field with `capture` until the camera is allowed. Without it, stored pictures do. The events
 * of a field that is not in the page do not arrive here, only the page's call.
 */
export const androidScript = (isHeard: boolean) => `{
  addEventListener('click', (event) => {
    const [field] = event.composedPath()
    if (field.removeAttribute) field.removeAttribute('capture')
  }, true)
  const { click } = HTMLInputElement.prototype
  HTMLInputElement.prototype.click = function () {
    this.removeAttribute('capture')
    click.call(this)
  }${isHeard ? '' : HIDE_BRIDGE}
}
`

/** A script that empties a site's storage when it first loads for another visitor. */
export const emptyStorageScript = (visitor: string) => `try {
  if (localStorage.getItem('zuvi-visitor') !== ${JSON.stringify(visitor)}) {
    localStorage.clear()
    localStorage.setItem('zuvi-visitor', ${JSON.stringify(visitor)})
  }
} catch (e) {}
true`
