export type OS = 'ios' | 'android'

/** Which phone this is. The framework's own flag says "web" in a browser, where the simulated phone plays one of the two. */
export let os: OS = 'ios'
export let inBrowser = false

/** Called once, before the app's code loads. */
export function setPlatform(platform: { os: OS; inBrowser: boolean }) {
  os = platform.os
  inBrowser = platform.inBrowser
}
