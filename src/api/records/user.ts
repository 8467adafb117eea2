import { flag, listOf, maybe, orNull, points, record, required, text, type Infer } from '../fields'
import { experimentFields } from './experiments'

const userFields = {
  id: required.number,
  points: required.points,
  allTimePoints: points,
  hasUserCompletedOnboarding: required.flag,
  email: text,
  phoneNumber: text,
  createdAt: text,
  firstName: text,
  lastName: text,
  /** "webToApp" for somebody who signed up on the web site. */
  signupCompleteSource: orNull(required.text),
  bannedFeatures: maybe(listOf(required.text)),
  zipCode: maybe(required.text),
  birthday: maybe(required.text),
  gender: maybe(required.text),
  children: maybe(required.text),
  referralURL: maybe(required.text),
}

const User = record(userFields)
export type User = Infer<typeof User>

/** The store's user: before sign-in it has no id. A stored copy is usable until the next fetch, whatever it lacks. */
export const CurrentUser = record({
  ...userFields,
  id: orNull(required.number),
  points,
  hasUserCompletedOnboarding: flag,
})
export type CurrentUser = Infer<typeof CurrentUser>

export const CurrentUserAnswer = record({ currentUser: User, ...experimentFields })
export const UpdatedUserAnswer = record({ user: User, ...experimentFields })
export const SignInAnswer = record({ jwt: required.text, refreshToken: required.text, user: User, ...experimentFields })
export const CodeSentAnswer = record({ existingUser: required.flag })
export const RefreshAnswer = record({ jwt: required.text })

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
