import type { PermissionAnswer } from '../../src/native/Permissions'
import type { Phone } from '../Phone'
import { apiLevelOf } from './device'

/** A permission, independent of the name that each platform uses for it. */
export type Subject = 'location' | 'locationAlways' | 'camera' | 'notifications' | 'tracking'

export type Grants = Partial<Record<Subject, PermissionAnswer>>

export const ANSWERS: PermissionAnswer[] = ['granted', 'denied', 'blocked', 'limited', 'unavailable']

const QUESTIONS: Record<Subject, string> = {
  location: 'Allow “Zuvi” to use your location?',
  locationAlways: 'Allow “Zuvi” to use your location even when you are not using the app?',
  camera: 'Allow “Zuvi” to use the camera?',
  notifications: 'Allow “Zuvi” to send you notifications?',
  tracking: 'Allow “Zuvi” to track your activity across other companies’ apps and websites?',
}

/** The buttons as the app's pages name them, if not "Allow" and "Don’t Allow". */
function buttonsFor(phone: Phone, subject: Subject): { allow?: string; refuse?: string } {
  const isSecondStep = grantOf(phone, 'location') === 'granted'
  if (phone.os === 'ios') {
    if (subject === 'location') return { allow: 'Allow While Using App' }
    if (subject !== 'locationAlways') return {}
    return isSecondStep
      ? { allow: 'Change to Always Allow', refuse: 'Keep Only While Using' }
      : { allow: 'Always Allow' }
  }
  if (apiLevelOf(phone) < 29) return {}
  if (subject === 'location') return { allow: 'While using the app' }
  return subject === 'locationAlways' ? { allow: 'Allow all the time' } : {}
}

const remembered = (phone: Phone) => phone.memory<Grants>('grants', {})

export function grantOf(phone: Phone, subject: Subject): PermissionAnswer {
  const needsNoAsking = subject === 'notifications' && phone.os === 'android' && apiLevelOf(phone) < 33
  return remembered(phone).get()[subject] ?? (needsNoAsking ? 'granted' : 'denied')
}

/** Sets what the user has answered so far. Location at all times includes location while the app is in use. */
export function setGrants(phone: Phone, changes: Grants) {
  const grants = { ...remembered(phone).get(), ...changes }
  if (changes.locationAlways === 'granted') grants.location = 'granted'
  else if (grants.locationAlways === 'granted' && grants.location !== 'granted') grants.locationAlways = grants.location
  remembered(phone).set(grants)
}

/** Shows the system prompt unless the permission is already decided. A preset outcome skips the prompt. */
export async function prompt(phone: Phone, subject: Subject, chosen?: PermissionAnswer): Promise<PermissionAnswer> {
  const before = grantOf(phone, subject)
  if (before === 'granted' || (before !== 'denied' && !chosen)) return before

  const { allow = 'Allow', refuse = 'Don’t Allow' } = buttonsFor(phone, subject)
  // iOS asks only once.
  const outcomes: Record<string, string> =
    phone.os === 'ios'
      ? { granted: allow, blocked: refuse }
      : { granted: allow, denied: refuse, blocked: 'Don’t Ask Again' }

  return phone.whileAway('prompt', async () => {
    const answer = chosen ?? (await phone.show({ title: QUESTIONS[subject], isDialog: true, outcomes })).outcome
    setGrants(phone, { [subject]: answer })
    return answer as PermissionAnswer
  })
}

/** The answer chosen for a call, if any. */
export const chosenAnswer = (phone: Phone, call: string) => phone.take(call)?.outcome as PermissionAnswer | undefined
