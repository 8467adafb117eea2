import type { AppStore } from '../../src/store/store'
import type { OS } from '../../src/utils/platform'
import type { Phone } from '../Phone'
import { switchOn } from '../switchOn'
import { handleOf, type AppHandle } from './appHandle'

declare global {
  interface Window {
    /** The simulated phone, for the panel and for journeys. */
    phone: Phone
    app: AppHandle
    /** Outcomes that a journey has chosen before the start. */
    chosenOutcomes?: [when: 'next' | 'always', call: string, outcome: string, data?: unknown][]
  }
}

// The navigator rewrites the address, so the choice has to be kept for a reload.
function chosenOS(): OS {
  const asked = new URLSearchParams(location.search).get('os')
  if (asked) localStorage.setItem('phone:os', asked)
  return localStorage.getItem('phone:os') === 'android' ? 'android' : 'ios'
}

export function startInBrowser(startApp: () => AppStore) {
  const setup = { os: chosenOS(), localServer: location.origin, disk: localStorage, keychain: sessionStorage }
  const phone = switchOn(setup, { inBrowser: true })
  for (const [when, ...choice] of window.chosenOutcomes ?? []) phone[when](...choice)

  window.phone = phone
  window.app = handleOf(startApp())
}
