import type { Phone } from '../Phone'
import { addStyles, el } from './dom'

// The safe-area library measures a hidden element that is padded by the browser's insets. Padding it with the simulated
// insets passes them to the app. The status bar uses CSS `content`, so that journeys never match it as app text.
const STYLES = `
:root { --inset-top: 20px; --inset-bottom: 0px }
@media (min-height: 780px) {
  :root { --inset-top: 47px; --inset-bottom: 34px }
  :root.android { --inset-top: 40px; --inset-bottom: 20px }
}
body > div[style*='safe-area-inset-top'] {
  padding-top: var(--inset-top) !important; padding-bottom: var(--inset-bottom) !important }

/* Or a field that takes the focus while its page slides in would scroll the screen to it. */
#root { overflow: clip }

.phone-status, .phone-home, .phone-text { position: fixed; inset: 0 0 auto; z-index: 10000; pointer-events: none }
.phone-status { height: var(--inset-top); padding: 0 8%; display: flex; align-items: center;
  justify-content: space-between; color: #0e0e0e; font: 600 clamp(12px, 100vh - 767px, 15px) Garnett, sans-serif }
.phone-status.light { color: white }
.phone-status::before { content: '9:41' }
.phone-status::after { content: ''; width: 52px; height: 12px; background: currentColor; clip-path: path(evenodd, '\
M0 8h3v4H0zM5 6h3v6H5zM10 3h3v9h-3zM15 0h3v12h-3zM50 4h1.5v4H50z\
M30 0h15a4 4 0 0 1 4 4v4a4 4 0 0 1-4 4H30a4 4 0 0 1-4-4V4a4 4 0 0 1 4-4z\
M30 1h15a3 3 0 0 1 3 3v4a3 3 0 0 1-3 3H30a3 3 0 0 1-3-3V4a3 3 0 0 1 3-3z\
M30 2h12a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H30a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2z') }
.phone-home { inset: auto 33% 8px; height: min(5px, var(--inset-bottom)); border-radius: 3px; background: #0e0e0e }

.phone-text { z-index: 10001; box-sizing: border-box; height: var(--inset-top); padding: 0 24px; display: grid;
  place-content: center; overflow: hidden; background: #1d004f; color: white; text-align: center;
  font: 500 clamp(11px, 100vh - 768px, 14px)/1.3 Garnett, sans-serif }
.phone-text:empty { display: none }

/* Two colours, so that it shows on black buttons as on white cards. */
:focus-visible { outline: 3px solid #7232e0 !important; outline-offset: 2px; box-shadow: 0 0 0 2px white }
input:focus-visible, textarea:focus-visible, [role='dialog']:focus-visible { outline: none !important; box-shadow: none }

.phone-splash { position: fixed; inset: 0; z-index: -1; display: grid; place-content: center; background: #f8f5fd;
  color: #7232e0; font: 600 56px Garnett, sans-serif }
.phone-splash::before { content: 'Zuvi' }
`

const TEXT_SHOWS_FOR = 20_000

/** Renders the status bar and the home indicator, and sets the safe-area insets. */
export function renderScreenEdges(phone: Phone) {
  addStyles(STYLES)
  document.documentElement.classList.add(phone.os)
  const statusBar = el('div', { className: 'phone-status' })
  phone.listen('StatusBar.changed', (content) => statusBar.classList.toggle('light', content === 'light'))
  document.body.append(statusBar, el('div', { className: 'phone-home' }))
}

/** The splash is behind the app, so it shows until the first screen renders and never delays it. */
export function showSplash(phone: Phone) {
  const splash = document.body.appendChild(el('div', { className: 'phone-splash' }))
  phone.listen('SplashScreen.hidden', () => splash.remove())
}

/** Each text message of the local server shows in place of the status bar, where it covers no control. */
export function receiveTexts(phone: Phone) {
  const banner = document.body.appendChild(
    el('div', { className: 'phone-text', role: 'log', ariaLabel: 'Text message' }),
  )
  let timer: ReturnType<typeof setTimeout>
  const line = new EventSource('/simulator/texts')
  line.onmessage = ({ data }: MessageEvent<string>) => {
    const message = JSON.parse(data)
    phone.receiveText(message)
    banner.textContent = message.text
    clearTimeout(timer)
    timer = setTimeout(() => banner.replaceChildren(), TEXT_SHOWS_FOR)
  }
  line.addEventListener('dismiss', () => banner.replaceChildren())
}
