import { registerRootComponent } from 'expo'
import { signedInCode } from '../../src/navigation/rootStacks'
import { installPhone } from '../installPhone'

/** Draws the gallery in place of the app, on the phone that `?os=` names. */
export async function showGallery() {
  const os = new URLSearchParams(location.search).get('os') === 'android' ? 'android' : 'ios'
  window.phone = installPhone(
    { os, localServer: location.origin, disk: localStorage, keychain: sessionStorage },
    { inBrowser: true },
  )
  // The gallery's script counts on the sheets and the carousel that this one holds.
  if (await signedInCode.load()) registerRootComponent((await import('./Gallery')).Gallery)
}
