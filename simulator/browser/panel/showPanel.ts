import '../../../src/theme/useAppFonts'
import { addStyles, button, el } from '../dom'
import { renderPanel } from './panel'
import { DESKTOP_STYLES, PANEL_STYLES } from './styles'

/** The phone with its frame and a margin. */
const ROOM_FOR_PHONE = 896

export function showDesktop() {
  addStyles(PANEL_STYLES + DESKTOP_STYLES)
  const screen = el('iframe', { src: location.href, title: 'Zuvi on the simulated phone' })
  const phone = el('div', { className: 'desk-phone' }, screen)
  const side = el('div', { className: 'desk-side' })
  document.body.replaceChildren(el('main', { className: 'desk' }, phone, side))

  // Each start of the app brings a new phone, and so a new panel.
  screen.addEventListener('appstarted', () => {
    const inside = screen.contentWindow!
    // For the console and for journeys.
    Object.assign(window, { phone: inside.phone, app: inside.app })
    phone.className = `desk-phone ${inside.phone.os}`
    // Greys out the app alone: the screen for which the user has left it stays clear.
    const root = inside.document.getElementById('root')!
    const showState = () => (root.style.opacity = inside.phone.appState === 'background' ? '.8' : '')
    inside.phone.listen('AppState.change', showState)
    showState()
    side.replaceChildren(renderPanel(inside))
  })

  const fit = () => document.body.style.setProperty('--scale', String(Math.min(1, innerHeight / ROOM_FOR_PHONE)))
  addEventListener('resize', fit)
  fit()
}

let drawer: HTMLDialogElement | undefined

export function showDrawer() {
  if (!drawer) {
    addStyles(PANEL_STYLES)
    const close = button('Back to the app', () => drawer?.close(), 'drawer-close')
    drawer = document.body.appendChild(el('dialog', { className: 'drawer' }, close, renderPanel(window)))
  }
  drawer.showModal()
}
