import type { Consents } from '../../api/records/consents'
import type { CurrentUser } from '../../api/records/user'
import { Hashing } from '../../native/Hashing'
import { RNConfig } from '../../native/RNConfig'
import type { RoktAttributes } from '../../native/Rokt'
import { roktSharingLevel } from '../../store/rokt/roktRules'
import { ageOf } from '../../utils/dates'

/** Everything a deal page knows about the user. The consents decide how much of it the partner gets. */
export type DealDetails = {
  user: Pick<CurrentUser, 'id' | 'email' | 'firstName' | 'lastName' | 'zipCode'>
  consents: Consents
  date_of_birth?: string
  sex?: string
  experience?: string
  /** The page's own attributes. Sent only at the level "FULL". */
  extras?: RoktAttributes
}

/** Never negative. */
export function getAge(dateOfBirth: string | undefined, now = Date.now()): number | undefined {
  const age = ageOf(dateOfBirth, now)
  return Number.isNaN(age) ? undefined : Math.abs(age)
}

async function sharedAttributes({ user, consents, date_of_birth, sex, experience, extras }: DealDetails) {
  const id = String(user.id ?? '')
  switch (roktSharingLevel(consents, user.id)) {
    case 'NONE':
      return {}
    case 'HASHED_ID_ONLY':
      return { emailsha256: await Hashing.sha256(id), experience }
    case 'FULL':
      return {
        emailsha256: await Hashing.sha256(user.email || id),
        firstname: user.firstName,
        lastname: user.lastName,
        zipcode: user.zipCode,
        postcode: user.zipCode,
        billingzipcode: user.zipCode,
        age: getAge(date_of_birth),
        gender: sex?.[0],
        ...extras,
        experience,
      }
  }
}

/** The attributes sent with a placement. Those without a value are left out. */
export async function getRoktAttributes(details: DealDetails): Promise<RoktAttributes> {
  const attributes = { ...(RNConfig.env !== 'prod' && { sandbox: true }), ...(await sharedAttributes(details)) }
  return Object.fromEntries(Object.entries(attributes).filter(([, value]) => value !== undefined && value !== ''))
}
