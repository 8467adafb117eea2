import { randomUUID } from 'node:crypto'
import {
  CASHOUT_IN_REVIEW,
  EXISTING_PENDING_REVIEW,
  type CashoutRecord,
  type CashoutReviewRecord,
} from '../../src/api/records/cashout'
import { DEFAULT_CASHOUT_LIMIT } from '../../src/api/records/defaults'
import { dollars } from '../../src/utils/points'
import { MINUTE } from '../../src/utils/time'
import { dataOf, daysAgo, type Account } from '../accounts'
import { displayDate } from '../displayDate'
import { refuse, type Request, type Routes } from '../routes'
import { page } from '../site'
import { ANNS_CASHOUTS } from './exampleTasks'
import { TEXTED_CODE } from './session'
import { addToHistory } from './tasks'

const METHODS = new Map<unknown, string>([
  ['TREMENDOUS', 'Gift card'],
  ['TREMENDOUS_PAYPAL', 'PayPal'],
])

const CODE_LIFE = 10 * MINUTE
const WRONG_TRIES_ALLOWED = 5

type Order = { method: string; receiver: string }

export type Cashouts = {
  limit: number
  /** Newest first. */
  cashouts: CashoutRecord[]
  reviews: CashoutReviewRecord[]
  /** The code alone does not release the money. */
  needsFaceCheck: boolean
  /** The money is held for review instead of being paid. */
  needsReview: boolean
  /** The results of the next face scans; later scans pass. A failed scan leads to a review. */
  scanVerdicts: ('pass' | 'retry' | 'fail')[]
  /** The SMS code that has not been used for a payout yet, and the order it was entered for. */
  code?: { method: string; sentAt: number; wrongTries: number; confirmed?: Order }
  /** The face-check sessions that have not had a final verdict. */
  openSessions: Set<string>
}

export const cashoutOf = dataOf(({ example, user }): Cashouts => ({
  limit: DEFAULT_CASHOUT_LIMIT,
  cashouts: (example === 'ann' ? ANNS_CASHOUTS : []).map(({ points, method, days }, place, all) => ({
    id: all.length - place,
    amount: -points,
    createdAt: displayDate(daysAgo(days)),
    method,
    receiver: user.email,
  })),
  reviews: [],
  needsFaceCheck: example === 'fay',
  needsReview: false,
  scanVerdicts: [],
  openSessions: new Set(),
}))

// Anyone with the link can redeem the money, so it must not be guessable.
const secretOf = dataOf<{ key: string }, CashoutRecord>(() => ({ key: randomUUID() }))
const linkTo = (cashout: CashoutRecord, origin: string) => `${origin}/site/payout/${secretOf(cashout).key}`

const nextId = (records: { id: number | string }[]) => Math.max(0, ...records.map(({ id }) => Number(id))) + 1

const failure = (errorMsg: string, message: string) => refuse(400, { errorMsg, message })

function checkMayCashOut(account: Account) {
  const { reviews, limit } = cashoutOf(account)
  if (reviews.length > 0) throw failure(EXISTING_PENDING_REVIEW, 'An earlier cash out is still under review.')
  if (account.user.points < limit) throw failure('BELOW_MINIMUM', `You need at least ${dollars(limit)} to cash out.`)
}

function methodOf({ method }: Request['body']): string {
  if (!METHODS.has(method)) throw failure('INVALID_METHOD', 'This payout method is not available.')
  return String(method)
}

function orderOf(body: Request['body']): Order {
  const receiver = String(body.receiver)
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(receiver)) throw failure('INVALID_RECEIVER', 'This email is not valid.')
  return { method: methodOf(body), receiver }
}

/** The SMS code, if it was entered for this order and is still valid. */
function checkedCode(account: Account, order: Order, entered: unknown) {
  const { code } = cashoutOf(account)
  if (code && (code.wrongTries >= WRONG_TRIES_ALLOWED || Date.now() - code.sentAt >= CODE_LIFE)) {
    throw failure('CODE_EXPIRED', 'This code has expired. Please go back and ask for a new one.')
  }
  if (code?.method === order.method && entered === TEXTED_CODE) return code
  if (code) code.wrongTries++
  throw refuse(404, { errorMsg: 'INVALID_CODE', message: 'Incorrect verification code' })
}

/** Pays the whole balance and invalidates the code. Returns the link, which is empty for a cash-out held for review. */
function payOut(account: Account, order: Order, { isHeld, origin }: { isHeld: boolean; origin: string }): string {
  const held = cashoutOf(account)
  const { points } = account.user
  const createdAt = displayDate(daysAgo(0))
  account.user.points = 0
  held.code = undefined
  addToHistory(account, {
    type: 'cashout',
    amount: -points,
    description: METHODS.get(order.method)!,
    isCompleted: !isHeld,
  })

  if (isHeld) {
    held.reviews.unshift({ id: nextId(held.reviews), amount: points, createdAt })
    return ''
  }
  const cashout = { id: nextId(held.cashouts), amount: -points, createdAt, ...order }
  held.cashouts.unshift(cashout)
  return linkTo(cashout, origin)
}

/** The open session that a scan belongs to. Defaults to the latest one. */
function sessionOf(account: Account, { faceScan, auditTrailImage, lowQualityAuditTrailImage }: Request['body']) {
  const isWhole = [faceScan, auditTrailImage, lowQualityAuditTrailImage].every(
    (part) => part && typeof part === 'string',
  )
  if (!isWhole) throw failure('INVALID_SCAN', 'The scan is incomplete.')
  const { openSessions } = cashoutOf(account)
  const session = String(faceScan).match(/face-session-[\w-]+/)?.[0] ?? [...openSessions].at(-1)
  if (!session || !openSessions.has(session)) throw failure('INVALID_SESSION', 'This face check has ended.')
  return session
}

export const cashoutRoutes: Routes = {
  open: {
    'GET /site/payout/:key': ({ accounts, params, url }) => {
      const all = accounts.all.flatMap((account) => cashoutOf(account).cashouts)
      const cashout = all.find((one) => secretOf(one).key === params.key)
      if (!cashout) throw refuse(404, { message: 'There is no such payout' })
      return page(url, [`Your ${dollars(-cashout.amount)} reward`, 'Here the payout partner would hand it over.'])
    },
  },
  signedIn: {
    'GET /cashout': ({ account }) => {
      const { points, allTimePoints, email, phoneNumber: phone } = account.user
      const { limit, reviews } = cashoutOf(account)
      return { points, allTimePoints, email, phone, cashoutLimit: limit, hasExistingCashoutReview: reviews.length > 0 }
    },
    'GET /cashout/all': ({ account }) => {
      const { cashouts, reviews } = cashoutOf(account)
      // An empty list is left out.
      return { ...(cashouts.length && { cashouts }), ...(reviews.length && { cashoutReviews: reviews }) }
    },
    'GET /cashout/:id/link': ({ account, params, origin }) => {
      const cashout = cashoutOf(account).cashouts.find(({ id }) => String(id) === params.id)
      if (!cashout?.method.includes('TREMENDOUS')) throw refuse(404, { message: 'This cash out has no link' })
      return { link: linkTo(cashout, origin) }
    },

    'POST /cashout/send2FA': ({ account, body, sendText }) => {
      const method = methodOf(body)
      checkMayCashOut(account)
      cashoutOf(account).code = { method, sentAt: Date.now(), wrongTries: 0 }
      sendText(account.user.phoneNumber, `Your Zuvi cash out code is ${TEXTED_CODE}`)
    },
    'POST /cashout/verify2FAWithFacetec': ({ account, body, origin, dismissText }) => {
      const { needsFaceCheck, needsReview } = cashoutOf(account)
      const order = orderOf(body)
      const code = checkedCode(account, order, body.verificationCode)
      dismissText()
      checkMayCashOut(account)
      if (!needsFaceCheck) {
        const link = payOut(account, order, { isHeld: needsReview, origin })
        return { facetecEnabled: false, link, isCashoutInReview: needsReview }
      }
      code.confirmed = order
      if (needsReview) throw failure(CASHOUT_IN_REVIEW, 'This cash out needs a review.')
      return { facetecEnabled: true, link: '', isCashoutInReview: false }
    },

    'GET /facetec/keys': () => ({
      productionKeyText: 'local-production-key',
      deviceKeyIdentifier: 'local-device-key',
      publicKey: 'local-public-key',
    }),
    'GET /facetec/session-token': ({ account }) => {
      const sessionToken = `face-session-${randomUUID()}`
      cashoutOf(account).openSessions.add(sessionToken)
      return { sessionToken }
    },
    'POST /cashout/verifyFacetecAndSend': ({ account, body, origin }) => {
      const { code, needsReview, scanVerdicts, openSessions } = cashoutOf(account)
      const order = orderOf(body)
      const session = sessionOf(account, body)
      if (code?.confirmed?.method !== order.method || code.confirmed.receiver !== order.receiver) {
        throw failure('INVALID_CODE', 'No code has been entered for this cash out.')
      }
      checkMayCashOut(account)

      const verdict = scanVerdicts.shift() ?? 'pass'
      const isFinal = verdict !== 'retry'
      const isHeld = isFinal && (needsReview || verdict === 'fail')
      if (isFinal) openSessions.delete(session)
      const link = isFinal ? payOut(account, order, { isHeld, origin }) : ''
      return {
        shouldRetryFacetec: !isFinal,
        scanResultsBlob: verdict,
        wasProcessed: verdict !== 'fail',
        isInCashoutReview: isHeld,
        link,
        points: account.user.points,
      }
    },
  },
}
