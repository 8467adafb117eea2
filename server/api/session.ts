/*
 * Signs users in with a texted code and lets them read, change and delete their account. A code
 * has to be requested for a number before it can be redeemed. The waiting numbers are held in
 * sets, one for all sign-ins and one per account for a change of number, so a code requested for
 * one purpose does not work for the other. Signing in, loading and updating a user all return the
 * user together with the experiments.
 */
import { isRecord } from '../../src/utils/records'
import { dataOf, type Account, type Accounts } from '../accounts'
import { experimentsOf } from '../experiments'
import { refuse, reply, type Request, type Routes } from '../routes'
import { settleReferrals } from './referral'

/**
 * Every number gets this same code. What decides is whether the number is waiting in the right
 * set.
 */
export const TEXTED_CODE = '1234'

/** A number to sign up with. The app takes only area codes that exist, so 555 is not one. */
export const FREE_NUMBER = '(202) 555-0142'

/** Well-formed numbers that the server rejects. */
export const REFUSED_NUMBERS = { voip: '+12025550100', landline: '+12025550101', deactivated: '+12025550199' }

/** What only the server itself may change in a user's record. */
const PROTECTED_FIELDS = ['id', 'points', 'allTimePoints', 'phoneNumber', 'createdAt', 'bannedFeatures', 'referralURL']

/** The numbers that hold an unused code: for signing in, and for moving one account. */
const signInCodes = dataOf<Set<string>, Accounts>(() => new Set())
const changeCodes = dataOf(() => new Set<string>())

/** The device details that the user's phone last reported. */
export const deviceOf = dataOf((): Record<string, unknown> => ({}))

/**
 * Takes only the form +1 and ten digits, the first of them from 2 to 9, so '(202) 555-0142' must
 * arrive as '+12025550142'. The deactivated number passes here and is turned down by the later
 * steps.
 */
function mobileNumber({ body }: Request): string {
  const number = String(body.phoneNumber)
  const isMobile = /^\+1[2-9]\d{9}$/.test(number) && ![REFUSED_NUMBERS.voip, REFUSED_NUMBERS.landline].includes(number)
  if (!isMobile) throw refuse(400, { code: 'invalidPhoneNumber', message: 'This is not a US mobile number' })
  return number
}

function textCode({ sendText }: Request, number: string, codes: Set<string>) {
  // Asking twice leaves a single entry, so one successful redemption uses up both texts.
  codes.add(number)
  sendText(number, `Your Zuvi verification code is ${TEXTED_CODE}`)
}

/** Consumes the code and returns the number it verifies. A wrong attempt leaves the code valid. */
function redeemCode({ body, dismissText }: Request, codes: Set<string>): string {
  const number = String(body.phoneNumber)
  // `delete` runs only for the right code and returns false if the number is not waiting. A number
  // that never asked and a code used before therefore fail like a wrong code.
  const isRight = body.verificationCode === TEXTED_CODE && codes.delete(number)
  if (!isRight) throw refuse(400, { message: 'Incorrect verification code' })
  dismissText()
  return number
}

/**
 * Runs when the code is requested and again when it is redeemed, as the number may be taken in
 * between.
 */
function checkNumberIsFree({ accounts }: Request, number: string) {
  if (accounts.byPhoneNumber(number) || number === REFUSED_NUMBERS.deactivated) {
    throw refuse(409, { code: 'phoneUpdateValidationError', message: 'This number belongs to an account' })
  }
}

/**
 * A missing or empty email is not checked. Case is ignored, and deleted accounts do not block
 * their address.
 */
function checkEmailIsFree({ accounts, body: { email } }: Request, account: Account) {
  if (typeof email !== 'string' || email === '') return
  const others = accounts.all.filter((other) => other !== account && !other.isDeleted)
  if (others.some(({ user }) => user.email.toLowerCase() === email.toLowerCase())) {
    throw refuse(409, { message: 'This email is already in use' })
  }
}

/** Deep merge, so that saving a child's age keeps its gender. */
function merged(held: unknown, sent: unknown): unknown {
  // Goes deeper only where both sides are records; otherwise the sent value wins. Held `{ a: { x:
  // 1, y: 2 } }` and sent `{ a: { x: 3 } }` give `{ a: { x: 3, y: 2 } }`.
  if (!isRecord(held) || !isRecord(sent)) return sent
  const fields = Object.entries(sent).map(([name, value]) => [name, merged(held[name], value)])
  return { ...held, ...Object.fromEntries(fields) }
}

export const sessionRoutes: Routes = {
  open: {
    'POST /refreshAccessToken': ({ accounts, body }) => {
      const jwt = accounts.refresh(String(body.refreshToken))
      return jwt ? { jwt } : reply(401, { message: 'The refresh token is not valid' })
    },
    'POST /user/sendVerificationCode': (request) => {
      const number = mobileNumber(request)
      textCode(request, number, signInCodes(request.accounts))
      return { existingUser: !!request.accounts.byPhoneNumber(number) }
    },
    'POST /user/verifyAndLogin': (request) => {
      const { accounts } = request
      const phoneNumber = redeemCode(request, signInCodes(accounts))
      const known = accounts.byPhoneNumber(phoneNumber)
      // The code has been redeemed by now, so another attempt needs a new one.
      if (known?.isDeactivated || phoneNumber === REFUSED_NUMBERS.deactivated) {
        throw refuse(404, { message: 'This account has been deactivated' })
      }
      const account = known ?? accounts.create({ phoneNumber })
      // The status tells the two cases apart: 200 for a known account, 201 for one just created.
      return reply(known ? 200 : 201, {
        ...accounts.signIn(account),
        user: account.user,
        ...experimentsOf(account, request.origin),
      })
    },
  },
  signedIn: {
    'GET /user': ({ account, accounts, origin }) => {
      // Runs before the answer is built, so that the returned user reflects whatever the
      // settlement changes.
      settleReferrals(account, accounts)
      return { currentUser: account.user, ...experimentsOf(account, origin) }
    },
    'POST /user/update': ({ account, ...request }) => {
      checkEmailIsFree(request, account)
      // Protected fields are dropped without an error, and the rest of the update is still saved.
      const fields = Object.entries(request.body).filter(([name]) => !PROTECTED_FIELDS.includes(name))
      // Writes into the existing user object, so whoever holds a reference to it sees the update.
      Object.assign(account.user, merged(account.user, Object.fromEntries(fields)))
      return { user: account.user, ...experimentsOf(account, request.origin) }
    },
    'DELETE /user': ({ account }) => {
      // Only marks the account; its record stays in place.
      account.isDeleted = true
    },
    'POST /user/validatePhoneUpdate': ({ account, ...request }) => {
      const number = mobileNumber(request)
      checkNumberIsFree(request, number)
      // The number waits in this account's own set, so no other account can redeem the code.
      textCode(request, number, changeCodes(account))
    },
    'POST /user/verifyAndUpdateNumber': ({ account, ...request }) => {
      const number = redeemCode(request, changeCodes(account))
      checkNumberIsFree(request, number)
      account.user.phoneNumber = number
    },
    'POST /notification/storeFCMToken': ({ account, body: { userId, ...device } }) => {
      // `userId` is split off from the device details, so it is checked here but not stored with
      // them.
      if (userId !== account.user.id) throw refuse(400, { message: 'This is the id of another user' })
      Object.assign(deviceOf(account), device)
    },
    'POST /notification/storeADID': ({ account, body }) => {
      // Adds to the same record as the route above; a field sent again replaces the old value.
      Object.assign(deviceOf(account), body)
    },
  },
}
