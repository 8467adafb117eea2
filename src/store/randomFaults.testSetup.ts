import { expect, onTestFinished } from 'vitest'
import { addPoints } from '../../server/accounts'
import { cashoutOf } from '../../server/api/cashout'
import { TEXTED_CODE } from '../../server/api/session'
import type { Fault } from '../../server/faults'
import { startStore, startTestApp } from '../../simulator/startTestApp'
import { abortAllRequests } from '../api/requestTimeout'
import { onFlash } from '../utils/flash'
import { dollars } from '../utils/points'
import { endUserSession } from '../utils/sameUser'
import { getCurrentUser, logout } from './auth/authOperations'
import { findOpenPayout, OUTCOME_OPEN, send2FA, verify2FAWithFacetec } from './cashout/cashoutOperations'
import { getFacetecSessionToken, runFacetecCheck } from './cashout/facetecOperations'
import { deleteNote } from './cashout/payoutNote'
import { wasSkipped } from './createAppAsyncThunk'

const PEOPLE = ['ann', 'fay'] as const
const FAULTS: Fault[] = ['lost', 'lost', 'lost', 'offline', 500, 'html', 'empty', 400]
const READS = ['GET /cashout', 'GET /cashout/all', 'GET /cashout/:id/link']

const order = { method: 'TREMENDOUS', receiver: 'pay@example.com' } as const
const scan = { ...order, faceScan: 'scan', auditTrailImage: 'image', lowQualityAuditTrailImage: 'image' }

/** The mulberry32 generator. */
function randomFrom(seed: number) {
  let state = seed
  function next() {
    state = (state + 0x6d2b79f5) | 0
    let bits = Math.imul(state ^ (state >>> 15), 1 | state)
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32
  }
  return {
    happens: (chance: number) => next() < chance,
    oneOf: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)],
  }
}

/** Somebody who uses the app through faults, log-outs and restarts, and notes what it says. */
export async function startRandomUse(seed: number) {
  const { happens, oneOf } = randomFrom(seed)
  const world = await startTestApp({ user: 'ann', os: oneOf(['ios', 'android']) })
  const { server } = world
  const steps: string[] = []
  const histories = new Map(
    PEOPLE.map((name) => [name, { told: [] as string[], paid: [] as string[], paidBeforeCode: 0 }]),
  )
  let app: Awaited<ReturnType<typeof startStore>> = world
  let person: (typeof PEOPLE)[number] = 'ann'
  let page: 'home' | 'code' | 'faceCheck' = 'home'

  const bank = () => cashoutOf(server.account(person))
  const history = () => histories.get(person)!
  const payouts = () => history().paid.length - history().paidBeforeCode

  /** Both lists have the newest first, and nothing else adds to them. */
  function countPayouts() {
    for (const name of PEOPLE) {
      const { cashouts, reviews } = cashoutOf(server.account(name))
      const all = [...cashouts, ...reviews]
      const known = seen.get(name)!
      const fresh = all.filter((one) => !known.has(one))
      for (const one of fresh) known.add(one)
      histories.get(name)!.paid.push(...fresh.map(({ amount }) => dollars(Math.abs(amount))))
    }
  }
  const seen = new Map(
    PEOPLE.map((name) => {
      const { cashouts, reviews } = cashoutOf(server.account(name))
      return [name, new Set<object>([...cashouts, ...reviews])]
    }),
  )

  onTestFinished(
    onFlash(({ message }) => {
      const [amount] = message.match(/\$[\d.]+/) ?? []
      if (amount) history().told.push(amount)
    }),
  )

  /** The success page. */
  async function show(points: number) {
    if (happens(0.1)) return restart()
    history().told.push(points ? dollars(points) : 'an amount')
    app.dispatch(deleteNote())
    page = 'home'
  }

  async function restart() {
    steps.push('restart')
    endUserSession()
    abortAllRequests()
    await app.persistor.flush()
    app = await startStore()
    await app.dispatch(getCurrentUser())
    page = 'home'
  }

  async function signInAs(name: typeof person) {
    steps.push(`sign in as ${name}`)
    await app.dispatch(logout({ isUserInitiated: true }))
    await app.signIn(name)
    person = name
    page = 'home'
  }

  async function visitHome() {
    page = 'home'
    void app.dispatch(getCurrentUser())
    const look = await app.dispatch(findOpenPayout())
    if (findOpenPayout.fulfilled.match(look) && look.payload) await show(look.payload.points)
  }

  function approveReviews() {
    const { cashouts, reviews } = bank()
    for (const { amount, createdAt } of reviews.splice(0)) {
      const approved = { ...order, id: cashouts.length + 1, amount: -amount, createdAt }
      cashouts.unshift(approved)
      seen.get(person)!.add(approved)
    }
  }

  async function askForCode() {
    approveReviews()
    bank().needsReview = happens(0.2)
    const answer = await app.dispatch(send2FA(order))
    if (!send2FA.fulfilled.match(answer)) return
    if (answer.payload) return show(answer.payload.points)
    history().paidBeforeCode = history().paid.length
    page = 'code'
  }

  async function typeCode() {
    // The server would refuse a code that has paid. Here a call that is sent twice would pay twice.
    bank().code ??= { method: order.method, sentAt: Date.now(), wrongTries: 0 }
    const verificationCode = happens(0.2) ? '9999' : TEXTED_CODE
    const answer = await app.dispatch(verify2FAWithFacetec({ ...order, verificationCode }))
    if (verify2FAWithFacetec.fulfilled.match(answer)) {
      if (answer.payload.facetecEnabled) page = 'faceCheck'
      else await show(app.state().cashout.payoutPoints)
    } else if (answer.payload === 'CASHOUT_IN_REVIEW') page = 'faceCheck'
    else if (!wasSkipped(answer.error) && answer.payload !== OUTCOME_OPEN) expectNoPayout(answer.payload)
  }

  async function scanFace() {
    bank().code ??= { method: order.method, sentAt: Date.now(), wrongTries: 0 }
    bank().code!.confirmed = order
    bank().scanVerdicts = [oneOf(['pass', 'pass', 'retry', 'fail'])]
    await app.dispatch(getFacetecSessionToken())
    const answer = await app.dispatch(runFacetecCheck(scan))
    if (runFacetecCheck.fulfilled.match(answer)) {
      if (!answer.payload.shouldRetryFacetec) await show(app.state().cashout.payoutPoints)
    } else if (!wasSkipped(answer.error) && !app.state().cashout.isPayoutOpen) expectNoPayout(answer.payload)
  }

  function expectNoPayout(failure: unknown) {
    countPayouts()
    expect(payouts(), `a cash-out that worked was called a failure: ${String(failure)}`).toBe(0)
  }

  const PAGES = {
    home: [visitHome, askForCode, askForCode],
    code: [visitHome, typeCode, typeCode, typeCode],
    faceCheck: [visitHome, scanFace, scanFace, scanFace],
  }
  const CALLS = {
    home: 'POST /cashout/send2FA',
    code: 'POST /cashout/verify2FAWithFacetec',
    faceCheck: 'POST /cashout/verifyFacetecAndSend',
  }

  async function step() {
    const act = oneOf(PAGES[page])
    const call = CALLS[page]
    const fault = happens(0.5) && oneOf(FAULTS)
    const unreadable = READS.filter(() => happens(0.3))
    const interruption = happens(0.2) && oneOf([restart, () => signInAs(oneOf(PEOPLE))])
    steps.push(
      [act.name, fault && `with ${call} ${fault}`, ...unreadable.map((read) => `no ${read}`)].filter(Boolean).join(' '),
    )

    // The app learns of some points only later.
    if (happens(0.4)) addPoints(server.account(person), oneOf([500, 3000, 4750]))
    const recoveries = unreadable.map((read) => server.always(read, 400))
    if (fault) recoveries.push(server.always(call, fault))
    const recover = () => recoveries.forEach((end) => end())
    if (interruption) {
      const sent = server.calls(call).length
      const release = server.hold(call)
      const acting = act()
      await Promise.race([acting, expect.poll(() => server.calls(call).length).toBeGreaterThan(sent)])
      recover()
      await interruption()
      release()
      await acting
    } else await act()
    recover()

    countPayouts()
    expect(payouts(), 'one cash-out was paid twice').toBeLessThanOrEqual(1)
  }

  /** Nothing fails any more, and everybody visits Home. */
  async function rest() {
    for (const name of PEOPLE) {
      await signInAs(name)
      const { told, paid } = history()
      while (told.length < paid.length) {
        const before = told.length
        await visitHome()
        if (told.length === before && !steps.at(-1)!.startsWith('restart')) break
      }
      expect(told.map((amount, place) => (amount === 'an amount' ? paid[place] : amount))).toEqual(paid)
      await expect.poll(() => app.state().auth.currentUser.points).toBe(server.account(name).user.points)
    }
  }

  return { steps, step, rest }
}
