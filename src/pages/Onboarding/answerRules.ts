import { localDay } from '../../utils/dates'
import { isEmailAddress } from '../../utils/email'

export type Profile = { firstName: string; lastName: string; email: string }

export function profileToSend(typed: Profile) {
  const [firstName, lastName, email] = [typed.firstName, typed.lastName, typed.email].map((text) => text.trim())
  return { name: `${firstName} ${lastName}`, firstName, lastName, email, isEmailVerified: false } as const
}

export function profileErrors(typed: Profile): Partial<Profile> {
  const { firstName, lastName, email } = profileToSend(typed)
  return {
    ...(!firstName && { firstName: 'First Name is required' }),
    ...(!lastName && { lastName: 'Last Name is required' }),
    ...(!isEmailAddress(email) && { email: email ? 'Enter a valid email' : 'Please enter a valid email' }),
  }
}

/** A paste or an autofill brings several characters at once. */
export const wasPasted = (before: string, after: string) => after.length - before.length > 1

export function zipCodeError(text: string) {
  if (!text) return 'ZIP Code is required'
  if (text.length !== 5) return 'ZIP Code must be 5 digits'
}

const TYPED_DATE = /^(\d\d)\/(\d\d)\/(\d{4})$/
const ADULT_AGE = 18

export const birthdayToSend = (text: string) => text.replace(TYPED_DATE, '$3-$1-$2')

/** Reads the day as it is written: the server may add a time, which west of Greenwich would make it the day before. */
export function birthdayToShow(birthday: string | undefined) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(birthday ?? '') ?? []
  return year ? `${month}/${day}/${year}` : ''
}

/** `Date` rolls February 30 over into March. */
const isInCalendar = (day: string) => new Date(day).toJSON()?.startsWith(day)

export function birthdayError(text: string, today = localDay()) {
  if (!text) return 'Date of Birth is required'
  const birthday = birthdayToSend(text)
  if (!TYPED_DATE.test(text) || !isInCalendar(birthday)) return 'Date of Birth must be a valid date'
  if (birthday < '1900-01-01') return 'Date of Birth cannot be before 1900'
  const latest = today.replace(/^\d+/, (year) => String(Number(year) - ADULT_AGE))
  if (birthday > latest) return `Must be at least ${ADULT_AGE} years old`
}

/** A user who came for games and not for shopping gets the short path. */
export const shouldSkipOnboarding = (intents: string[]) => intents.includes('GAMING') && !intents.includes('CASHBACK')

export const OTHER_SOURCE = 'Other'

/** Where the user heard of us, in the order chosen; free text comes last. */
export function attributionOf(chosen: string[], ownWords: string) {
  const sources = chosen.filter((source) => source !== OTHER_SOURCE)
  return chosen.includes(OTHER_SOURCE) && ownWords ? [...sources, `Other - ${ownWords}`.trim()] : sources
}
