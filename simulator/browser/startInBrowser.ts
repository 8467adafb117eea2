import type { AppStore } from '../../src/store/store'
import type { Phone, PlannedOutcome } from '../Phone'
import { switchOn } from '../switchOn'
import { handleOf, type AppHandle } from './appHandle'
import { carryOutNextStart } from './nextStart'
import { showOutsideScreen } from './outsideScreen'
import { addPanelHandle, isDesk, showDesk } from './panelHandle'
import { drawScreenEdges, receiveTexts, showSplash } from './screenEdges'

declare global {
  interface Window {
    /** The simulated phone, for the panel and for journeys. */
    phone: Phone
    app: AppHandle
    /** Outcomes that a journey has chosen before the start. */
    chosenOutcomes?: PlannedOutcome[]
  }
}

export function startInBrowser(startApp: () => AppStore) {
  if (isDesk()) return void showDesk()

  const { os, outcomes } = carryOutNextStart()
  const setup = { os, localServer: location.origin, disk: localStorage, keychain: sessionStorage }
  const phone = switchOn({ ...setup, show: (screen) => showOutsideScreen(screen) }, { inBrowser: true })
  for (const [when, ...choice] of window.chosenOutcomes ?? outcomes) phone[when](...choice)
  drawScreenEdges(phone)
  showSplash(phone)
  receiveTexts(phone)
  addPanelHandle()

  window.phone = phone
  window.app = handleOf(startApp())
}
