import { startApp } from '../../src/startup/startUp'
import { installPhone } from '../installPhone'
import type { Phone, PlannedOutcome } from '../Phone'
import type { AppHandle } from './appHandle'
import { carryOutNextStart } from './nextStart'
import { showOutsideScreen } from './outsideScreen'
import { isDesktop, offerPanel, showDesktop } from './panelHandle'
import { applyPhoneTime } from './phoneClock'
import { applyPhoneLine } from './phoneLine'
import { renderScreenEdges, receiveTexts, showSplash } from './screenEdges'

declare global {
  interface Window {
    /** The simulated phone, for the panel and for journeys. */
    phone: Phone
    app: AppHandle
    /** Outcomes that a journey has chosen before the start. */
    chosenOutcomes?: PlannedOutcome[]
  }
}

const loadScreens = () => import('./showScreens')

export async function startInBrowser() {
  if (new URLSearchParams(location.search).has('gallery')) return (await loadScreens()).showGallery()
  if (isDesktop()) return showDesktop()

  applyPhoneTime()

  // Load the screens' script in parallel with setting up the simulated phone and the store.
  const screens = loadScreens()

  const { os, outcomes } = carryOutNextStart()
  const setup = { os, localServer: location.origin, disk: localStorage, keychain: sessionStorage }
  const phone = installPhone({ ...setup, show: (screen) => showOutsideScreen(screen) }, { inBrowser: true })
  for (const [when, ...choice] of window.chosenOutcomes ?? outcomes) phone[when](...choice)
  applyPhoneLine(phone)
  renderScreenEdges(phone)
  showSplash(phone)
  receiveTexts(phone)

  window.phone = phone
  const app = startApp()
  const { showScreens } = await screens
  showScreens(app)
  offerPanel()
}
