export type OS = 'ios' | 'android'

/** The phone's platform. `Platform.OS` is "web" in a browser, where the simulated phone acts as iOS or Android. */
export let os: OS = 'ios'
export let inBrowser = false

/** Called once, before the app's code loads. */
export function setPlatform(platform: { os: OS; inBrowser: boolean }) {
  os = platform.os
  inBrowser = platform.inBrowser
}
