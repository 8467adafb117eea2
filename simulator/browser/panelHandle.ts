import { addStyles, el } from './dom'

const DESK_FROM_WIDTH = 820

const STYLES = `
.panel-handle { position: fixed; z-index: 10002; top: 42%; right: 0; width: 14px; height: 52px; padding: 0; border: 0;
  border-radius: 8px 0 0 8px; background: #1d004f66; cursor: pointer }
`

const loadPanel = () => import('./panel/showPanel')

/** A wide window is a desk: the app runs in a frame of a phone's size, with the panel beside it. */
export const isDesk = () => window === top && innerWidth >= DESK_FROM_WIDTH

export const showDesk = async () => (await loadPanel()).showDesk()

/** Once the app runs. On a desk the panel is drawn beside it; in a phone-sized window it waits behind a handle. */
export function offerPanel() {
  if (frameElement) return void frameElement.dispatchEvent(new Event('appstarted'))
  // A robot gets none: it would be in every screenshot.
  if (navigator.webdriver) return
  addStyles(STYLES)
  const onclick = async () => (await loadPanel()).showDrawer()
  document.body.append(el('button', { className: 'panel-handle', ariaLabel: 'Open the simulator’s panel', onclick }))
}
