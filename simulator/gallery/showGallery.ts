import { registerRootComponent } from 'expo'
import { lazy } from 'react'
import { setPlatform } from '../../src/utils/platform'

/** Draws the gallery in place of the app, as the phone of `?os=` would. */
export function showGallery() {
  setPlatform({ os: new URLSearchParams(location.search).get('os') === 'android' ? 'android' : 'ios', inBrowser: true })
  registerRootComponent(lazy(async () => ({ default: (await import('./Gallery')).Gallery })))
}
