import { addStyles, el } from './dom'

const DESKTOP_MIN_WIDTH = 820

const STYLES = `
.panel-handle { position: fixed; z-index: 10002; top: 42%; right: 0; width: 14px; height: 52px; padding: 0; border: 0;
  border-radius: 8px 0 0 8px; background: #1d004f66; cursor: pointer }
`

const loadPanel = () => import('./panel/showPanel')

/** A wide window gets the desktop layout: the app in a phone-sized iframe, with the panel beside it. */
export const isDesktop = () => window === top && innerWidth >= DESKTOP_MIN_WIDTH

export const showDesktop = async () => (await loadPanel()).showDesktop()

/**
 * Call once the app is running. On a desktop the panel is beside the app; in a phone-sized window a handle opens it.
 */
export function offerPanel() {
  if (frameElement) return void frameElement.dispatchEvent(new Event('appstarted'))
  // Hidden in automated browsers, where it would appear in every screenshot.
  if (navigator.webdriver) return
  addStyles(STYLES)
  const onclick = async () => (await loadPanel()).showDrawer()
  document.body.append(el('button', { className: 'panel-handle', ariaLabel: 'Open the simulator’s panel', onclick }))
}
