import { button, el } from '../dom'
import { backFromOutsideScreen } from '../outsideScreen'
import { activity } from './activity'
import { goTab } from './goTab'
import { outcomesTab } from './outcomesTab'
import { restart, row, segments } from './parts'
import { phoneTab } from './phoneTab'
import { sendTab } from './sendTab'

const TABS = { Go: goTab, Send: sendTab, Outcomes: outcomesTab, Phone: phoneTab }

// In the desktop layout it survives a restart of the app.
let openTab: keyof typeof TABS = 'Go'

/** Unless a page covers it, the open sidebar listens for Escape in a browser, and for the back key on a phone. */
function closeSidebar({ app: { nav }, document }: Window) {
  const isOpen = () => {
    const history = (nav.getRootState()?.routes[0].state?.history ?? []) as { type: string }[]
    return history.some(({ type }) => type === 'drawer')
  }
  const wasOpen = isOpen()
  document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  return wasOpen && !isOpen()
}

/** Android sends the app to the background when there is nothing left to go back from. */
function pressBack(inside: Window) {
  const { phone, app, document } = inside
  const { nav } = app
  if (backFromOutsideScreen(document) || phone.pressBackKey() || closeSidebar(inside)) return
  if (nav.canGoBack()) nav.goBack()
  else phone.toBackground()
}

/** A dialog or sheet lies over the page's edge, so that a swipe does not reach the page. */
function swipeBack(inside: Window) {
  const { app, document } = inside
  if (backFromOutsideScreen(document) || document.querySelector('[aria-modal=true]') || closeSidebar(inside)) return
  if (app.nav.canGoBack() && app.allowsSwipeBack()) app.nav.goBack()
}

/** Renders the control panel for the app that runs in that window. */
export function renderPanel(inside: Window) {
  const { phone } = inside

  const platform = segments(['iOS', 'Android'], phone.os === 'ios' ? 'iOS' : 'Android', (label) =>
    restart(inside, { os: label === 'iOS' ? 'ios' : 'android' }),
  )

  const leave = button('', () => (phone.appState === 'active' ? phone.toBackground() : phone.toForeground()))
  const showState = () => (leave.textContent = phone.appState === 'active' ? 'Background' : 'Foreground')
  phone.listen('AppState.change', showState)
  showState()

  const tabs = Object.entries(TABS).map(([name, draw]) =>
    el('div', { className: 'tab', ariaLabel: name }, ...draw(inside)),
  )
  const showTab = (name: string) => {
    openTab = name as typeof openTab
    for (const tab of tabs) tab.hidden = tab.ariaLabel !== name
  }
  showTab(openTab)

  return el(
    'aside',
    { className: 'panel', ariaLabel: 'Simulator' },
    el('header', {}, el('h1', {}, 'Simulated phone'), platform),
    row(
      phone.os === 'ios' ? button('Swipe back', () => swipeBack(inside)) : button('Back key', () => pressBack(inside)),
      leave,
      button('Restart', () => restart(inside)),
      button('Gallery', () => open('/?gallery')),
    ),
    segments(Object.keys(TABS), openTab, showTab),
    ...tabs,
    activity(phone),
  )
}
