import { RETAILER_BASE } from '../../src/store/linkedAccount/linkedRetailer'
import { VERSION } from '../../src/store/migrations'
import type { OS } from '../../src/utils/platform'
import { parseJson } from '../../src/utils/records'
import type { PlannedOutcome } from '../Phone'

/** Changes that the panel applies at the next start, when no running app can overwrite them. */
export type NextStart = {
  os?: OS
  /** "app" signs out and drops what the app has stored; "phone" also the permissions and what partners remember. */
  erase?: 'app' | 'phone'
  tokens?: Record<string, string>
  /** The app starts as if an earlier run had lost the sign-in of these retailers. */
  brokenRetailers?: string[]
  outcomes?: PlannedOutcome[]
}

const KEY = 'simulator:nextStart'
const OS_KEY = 'simulator:os'

export const planNextStart = (plan: NextStart) => sessionStorage.setItem(KEY, JSON.stringify(plan))

function storeAsBroken(retailers: string[]) {
  const linkedRetailers = { ...RETAILER_BASE }
  for (const key of retailers) linkedRetailers[key] = { status: 'ERROR', hasEverLinked: true, hasEarnedLinkBonus: true }
  // The partners may still hold the sign-ins of whoever was signed in before.
  const sections = { linkedAccount: { linkedRetailers }, staleSignIns: {} }
  localStorage.setItem('root', JSON.stringify({ version: VERSION, sections }))
}

export function carryOutNextStart() {
  const plan = (parseJson(sessionStorage.getItem(KEY)) ?? {}) as NextStart
  sessionStorage.removeItem(KEY)

  if (plan.erase) {
    const kept = plan.erase === 'app' ? /^(simulator|phone):/ : /^simulator:/
    for (const key of Object.keys(localStorage)) if (!kept.test(key)) localStorage.removeItem(key)
    sessionStorage.clear()
  }
  for (const [name, token] of Object.entries(plan.tokens ?? {})) sessionStorage.setItem(name, token)
  if (plan.brokenRetailers?.length) storeAsBroken(plan.brokenRetailers)

  // The navigator rewrites the URL, so the choice must be stored to survive a reload.
  const asked = plan.os ?? new URLSearchParams(location.search).get('os')
  if (asked) localStorage.setItem(OS_KEY, asked)
  const os: OS = localStorage.getItem(OS_KEY) === 'android' ? 'android' : 'ios'
  return { os, outcomes: plan.outcomes ?? [] }
}
