import type { ExperianRequest } from '../../api/records/task'
import type { CurrentUser } from '../../api/records/user'
import { orLocalPage } from '../../api/settings'
import { RNConfig } from '../../native/RNConfig'
import { withQuery } from '../../utils/webAddress'

export type CreditForm = Record<'first' | 'last' | 'email' | 'phone' | 'street' | 'city' | 'state' | 'zip', string> & {
  /** Absent until the user types in it. */
  line2?: string
}

export const STATE_CODES = (
  'AA AK AL AR AZ CA CO CT DC DE FL GA HI IA ID IL IN KS KY LA MA MD ME MI MN MO MS MT NC ND NE NH NJ NM NV NY OH OK ' +
  'OR PA PR RI SC SD TN TX UT VA VT WA WI WV WY'
).split(' ')

const PHONE_LENGTH = 12

/** The user's record fills the fields that they have not changed. */
export const filledForm = (
  user: Pick<CurrentUser, 'firstName' | 'lastName' | 'email' | 'phoneNumber'>,
  changes: Partial<CreditForm>,
): CreditForm => ({
  first: user.firstName,
  last: user.lastName,
  email: user.email,
  phone: user.phoneNumber,
  street: '',
  city: '',
  state: '',
  zip: '',
  ...changes,
})

/** As long as "+12133734253". A pasted number with brackets and blanks is not cut, but written without them. */
export const shortPhone = (text: string) =>
  text.length > PHONE_LENGTH ? text.replace(/[^+\d]/g, '').slice(0, PHONE_LENGTH) : text

export const isComplete = ({ first, last, email, phone, street, city, state, zip }: CreditForm) =>
  zip.length >= 5 && [first, last, email, phone, street, city, state].every(Boolean)

export const tokenRequest = (
  { first, last, email, street, line2, city, state, zip }: CreditForm,
  nationalNumber: string,
): ExperianRequest => ({
  customer: {
    currentAddress: { street, line2, city, state, zip },
    email,
    name: { first, last },
    phone: { area: nationalNumber.slice(0, 3), city: nationalNumber.slice(3, 6), number: nationalNumber.slice(6, 10) },
  },
})

/** The affiliate tracker in production, otherwise the bureau's staging page. */
export function enrolmentAddress(token: string, userId: number | null) {
  if (RNConfig.env === 'prod') {
    return withQuery(process.env.EXPO_PUBLIC_EXPERIAN_TRACKER_URL ?? '', { s1: 'cbUserInfo', s2: userId, load: token })
  }
  return withQuery(`${orLocalPage(process.env.EXPO_PUBLIC_EXPERIAN_STAGING_HOST, 'experian')}/registration/`, {
    dAuth: 'true',
    offer: process.env.EXPO_PUBLIC_EXPERIAN_STAGING_OFFER ?? '',
    showDisclaimer: 'true',
    br: 'exp',
    pwb: 'true',
    pc: process.env.EXPO_PUBLIC_EXPERIAN_STAGING_PC ?? '',
    cc: process.env.EXPO_PUBLIC_EXPERIAN_STAGING_CC ?? '',
    load: token,
  })
}

export const disclosureAddress = () =>
  `${orLocalPage(process.env.EXPO_PUBLIC_EXPERIAN_HELP_HOST, 'experian')}/help/information.html?conf=ecs_ficoScoreDisclosure`
