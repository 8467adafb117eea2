import { expect } from 'vitest'
import { cashoutOf, type Cashouts } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { startTestApp } from '../../../simulator/startTestApp'
import { FaceTecModule, type FaceScan, type FaceTecEvent } from '../../native/FaceTecModule'
import { send2FA, verify2FAWithFacetec } from './cashoutOperations'
import { getFacetecKeys, getFacetecSessionToken, runFacetecCheck } from './facetecOperations'

export const VERIFY = 'POST /cashout/verify2FAWithFacetec'
export const PAST = 'GET /cashout/all'
export const SERVICE_TEXT = expect.stringContaining("We're experiencing issues with cash outs")
export const LINK = expect.stringContaining('/site/payout/')

export const order = { method: 'TREMENDOUS_PAYPAL', receiver: 'pay@example.com' } as const
export const verify = (verificationCode = TEXTED_CODE) => verify2FAWithFacetec({ ...order, verificationCode })

/** Ann, with a code on her phone. */
export async function withCode(arranged: Partial<Cashouts> = {}) {
  const app = await startTestApp({ user: 'ann' })
  const bank = Object.assign(cashoutOf(app.server.account('ann')), arranged)
  await app.dispatch(send2FA(order)).unwrap()

  /** The server executes the call and then goes offline: its response is lost, and so is the next read. */
  async function cutOff<Result>(call: string, start: () => Promise<Result>) {
    const release = app.server.hold(call)
    app.server.next(call, 'lost')
    const running = start()
    await expect.poll(() => app.server.account('ann').user.points).toBe(0)
    app.server.next(PAST, 400)
    release()
    return running
  }
  return { ...app, bank, cutOff, paid: () => bank.cashouts.slice(0, -2).map(({ amount }) => -amount) }
}

/** Ann, with her code accepted and the face check ready. */
export async function atFaceCheck(arranged: Partial<Cashouts> = {}) {
  const app = await withCode({ needsFaceCheck: true, ...arranged })
  await app.dispatch(verify())
  const keys = await app.dispatch(getFacetecKeys()).unwrap()
  await FaceTecModule.initializeSDK(keys.productionKeyText, keys.deviceKeyIdentifier, keys.publicKey)
  const events: FaceTecEvent[] = []
  FaceTecModule.onFaceTecEvent((event) => events.push(event))

  async function scanAfter(step: Promise<void>): Promise<FaceScan> {
    await step
    await expect.poll(() => events.at(-1)?.status).toBe('processing')
    return events.splice(0).at(-1)!.result!
  }
  async function newScan() {
    const { sessionToken } = await app.dispatch(getFacetecSessionToken()).unwrap()
    return scanAfter(FaceTecModule.runLivenessCheck(sessionToken))
  }
  const upload = (scan: FaceScan) => app.dispatch(runFacetecCheck({ ...scan, ...order })).unwrap()
  return { ...app, scanAfter, newScan, upload }
}
