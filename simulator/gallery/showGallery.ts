import { registerRootComponent } from 'expo'
import { lazy } from 'react'
import { switchOn } from '../switchOn'

/** Draws the gallery in place of the app, on the phone that `?os=` names. */
export function showGallery() {
  const os = new URLSearchParams(location.search).get('os') === 'android' ? 'android' : 'ios'
  window.phone = switchOn(
    { os, localServer: location.origin, disk: localStorage, keychain: sessionStorage },
    { inBrowser: true },
  )
  registerRootComponent(lazy(async () => ({ default: (await import('./Gallery')).Gallery })))
}
