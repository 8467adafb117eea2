import { expect, onTestFinished } from 'vitest'
import { cashoutOf } from '../../../server/api/cashout'
import { TEXTED_CODE } from '../../../server/api/session'
import { onFlash } from '../../utils/flash'
import { dollars } from '../../utils/points'
import { getCurrentUser } from '../auth/authOperations'
import { findOpenPayout, OUTCOME_OPEN, send2FA, verify2FAWithFacetec } from '../cashout/cashoutOperations'
import { getFacetecSessionToken, runFacetecCheck } from '../cashout/facetecOperations'
import { deleteNote } from '../cashout/payoutNote'
import { wasSkipped } from '../createAppAsyncThunk'
import { PEOPLE, type Deed, type World } from './world.testSetup'

const order = { method: 'TREMENDOUS', receiver: 'pay@example.com' } as const
const scan = { ...order, faceScan: 'scan', auditTrailImage: 'image', lowQualityAuditTrailImage: 'image' }
const UNKNOWN = 'an amount'

/** The cash-out pages without their looks: what they call, and what they say of each payout. */
export function cashOuts(world: World) {
  const { server, happens, oneOf } = world
  const bank = () => cashoutOf(world.account())
  const payoutsOf = (person: (typeof PEOPLE)[number]): { amount: number }[] => {
    const { cashouts, reviews } = cashoutOf(server.account(person))
    return [...cashouts, ...reviews]
  }
  const histories = Object.fromEntries(
    PEOPLE.map((person) => [
      person,
      { counted: new Set(payoutsOf(person)), paid: [] as string[], paidBeforeCode: 0, told: [] as string[] },
    ]),
  )
  const history = () => histories[world.person]

  function countPayouts() {
    for (const person of PEOPLE) {
      const { counted, paid } = histories[person]
      for (const payout of payoutsOf(person)) {
        if (!counted.has(payout)) paid.push(dollars(Math.abs(payout.amount)))
        counted.add(payout)
      }
    }
    return history().paid.length - history().paidBeforeCode
  }

  onTestFinished(
    onFlash(({ message }) => {
      const [amount] = message.match(/\$[\d.]+/) ?? []
      if (amount) history().told.push(amount)
    }),
  )

  async function showSuccess(points: number) {
    if (happens(0.1)) return world.restart()
    history().told.push(points ? dollars(points) : UNKNOWN)
    world.app.dispatch(deleteNote())
    world.page = 'home'
  }

  async function visitHome() {
    world.page = 'home'
    void world.app.dispatch(getCurrentUser())
    const look = await world.app.dispatch(findOpenPayout())
    if (findOpenPayout.fulfilled.match(look) && look.payload) await showSuccess(look.payload.points)
  }

  function approveReviews() {
    const { cashouts, reviews } = bank()
    for (const { amount, createdAt } of reviews.splice(0)) {
      const approved = { ...order, id: cashouts.length + 1, amount: -amount, createdAt }
      cashouts.unshift(approved)
      history().counted.add(approved)
    }
  }

  async function askForCode() {
    approveReviews()
    bank().needsReview = happens(0.2)
    const answer = await world.app.dispatch(send2FA(order))
    if (!send2FA.fulfilled.match(answer)) return
    if (answer.payload) return showSuccess(answer.payload.points)
    history().paidBeforeCode = history().paid.length
    world.page = 'code'
  }

  // The server would refuse a code that has paid. Here a call that is sent twice would pay twice.
  const keepCode = () => (bank().code ??= { method: order.method, sentAt: Date.now(), wrongTries: 0 })

  async function typeCode() {
    keepCode()
    const verificationCode = happens(0.2) ? '9999' : TEXTED_CODE
    const answer = await world.app.dispatch(verify2FAWithFacetec({ ...order, verificationCode }))
    if (verify2FAWithFacetec.fulfilled.match(answer)) {
      if (answer.payload.facetecEnabled) world.page = 'faceCheck'
      else await showSuccess(world.app.state().cashout.payoutPoints)
    } else if (answer.payload === 'CASHOUT_IN_REVIEW') world.page = 'faceCheck'
    else if (!wasSkipped(answer.error) && answer.payload !== OUTCOME_OPEN) expectNoPayout(answer.payload)
  }

  async function scanFace() {
    keepCode().confirmed = order
    bank().scanVerdicts = [oneOf(['pass', 'pass', 'retry', 'fail'])]
    await world.app.dispatch(getFacetecSessionToken())
    const answer = await world.app.dispatch(runFacetecCheck(scan))
    if (runFacetecCheck.fulfilled.match(answer)) {
      if (!answer.payload.shouldRetryFacetec) await showSuccess(world.app.state().cashout.payoutPoints)
    } else if (!wasSkipped(answer.error) && !world.app.state().cashout.isPayoutOpen) expectNoPayout(answer.payload)
  }

  const expectNoPayout = (failure: unknown) =>
    expect(countPayouts(), `a cash-out that worked was called a failure: ${String(failure)}`).toBe(0)

  const reads = ['GET /cashout', 'GET /cashout/all', 'GET /cashout/:id/link']
  const look: Deed = { act: visitHome, call: 'GET /cashout/all', reads }
  const code: Deed = { act: typeCode, call: 'POST /cashout/verify2FAWithFacetec', reads }
  const face: Deed = { act: scanFace, call: 'POST /cashout/verifyFacetecAndSend', reads }
  const start: Deed = { act: askForCode, call: 'POST /cashout/send2FA', reads }

  return {
    deeds: { home: [look, start, start, start], code: [look, code, code, code], faceCheck: [look, face, face, face] },
    check: () => expect(countPayouts(), 'the payouts of one cash-out').toBeLessThanOrEqual(1),
    /** Once nothing fails any more, a visit to Home tells what is still untold, unless the app is closed again. */
    async rest() {
      const { told, paid } = history()
      await visitHome()
      for (let visits = 0; told.length < paid.length && visits < 5; visits++) await visitHome()
      expect(told.map((amount, place) => (amount === UNKNOWN ? paid[place] : amount))).toEqual(paid)
    },
  }
}
