import { registerRootComponent } from 'expo'
import { signedInCode } from '../../src/navigation/rootStacks'
import { installPhone } from '../installPhone'

/** Renders the gallery instead of the app, on the platform given by `?os=`. */
export async function showGallery() {
  const os = new URLSearchParams(location.search).get('os') === 'android' ? 'android' : 'ios'
  window.phone = installPhone(
    { os, localServer: location.origin, disk: localStorage, keychain: sessionStorage },
    { inBrowser: true },
  )
  // The gallery's script needs the sheets and the carousel from this one.
  if (await signedInCode.load()) registerRootComponent((await import('./Gallery')).Gallery)
}
