import { wholePoints } from '../../utils/points'

export type User = {
  id: number
  points: number
  allTimePoints: number
  hasUserCompletedOnboarding: boolean
  email: string
  phoneNumber: string
  createdAt: string
  firstName: string
  lastName: string
  /** "webToApp" for somebody who signed up on the web site. */
  signupCompleteSource: string | null
  bannedFeatures?: string[]
  zipCode?: string
  birthday?: string
  gender?: string
  children?: string
  referralURL?: string
}

type ChildInfo = { gender?: string; age?: string }

/** What the user may change in their record. */
export type UserUpdate = Partial<
  Pick<User, 'firstName' | 'lastName' | 'email' | 'zipCode' | 'birthday' | 'gender' | 'children'> & {
    name: string
    isEmailVerified: false
    household: string
    childrenHousehold: string
    hasCar: string
    householdIncome: string
    creditScore: string
    ethnicity: string
    childrenInfo: Partial<Record<'first' | 'second' | 'third' | 'fourth' | 'fifth', ChildInfo>>
    onboardingType: 'GAMING'
    hasUserCompletedOnboarding: true
    hasEnabledSmsNotifications: boolean
    hasEnabledNotifications: boolean
    hasEnabledLocationServices: boolean
    hasEnabledLocationProductScanning: boolean
  }
>

/** The store's user: before sign-in it has no id. */
export type CurrentUser = Omit<User, 'id'> & { id: number | null }

const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** A user record from the server or a stored copy, with the fields that screens draw in their proper types. */
export const readUser = <Record extends CurrentUser>(user: Record): Record => ({
  ...user,
  points: wholePoints(user.points),
  allTimePoints: wholePoints(user.allTimePoints),
  email: text(user.email),
  phoneNumber: text(user.phoneNumber),
  firstName: text(user.firstName),
  lastName: text(user.lastName),
  bannedFeatures: Array.isArray(user.bannedFeatures) ? user.bannedFeatures : undefined,
})
