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

/** A script that empties a site's storage when it first loads for another visitor. */
export const emptyStorageScript = (visitor: string) => `try {
  if (localStorage.getItem('zuvi-visitor') !== ${JSON.stringify(visitor)}) {
    localStorage.clear()
    localStorage.setItem('zuvi-visitor', ${JSON.stringify(visitor)})
  }
} catch {}
true`
