import { pause, SECOND } from '../../src/utils/time'
import type { Phone } from '../Phone'

export type Line = 'good' | 'bad'

export const lineOf = (phone: Phone) => phone.memory<Line>('line', 'good')

/** What the simulated partners and the panel send is not the app's. */
const isFromApp = (url: string) => /^\/(api|Live|site)\//.test(new URL(url, location.href).pathname)

/**
 * Sends the app's requests over the line that the panel has chosen. On a bad one each takes 1 to 5 seconds, and one in
 * ten is lost: half of these before the server gets them, half after it has carried them out.
 */
export function applyPhoneLine(phone: Phone) {
  const line = lineOf(phone)
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    if (line.get() === 'good' || !isFromApp(input instanceof Request ? input.url : String(input)))
      return send(input, init)
    const delay = (SECOND + Math.random() * 4 * SECOND) / 2
    const luck = Math.random()
    await pause(delay)
    if (luck < 0.05) throw new TypeError('The request was lost')
    const response = await send(input, init)
    await pause(delay)
    if (luck < 0.1) throw new TypeError('The answer was lost')
    return response
  }
}
