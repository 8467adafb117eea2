import { AppSettings } from '../../src/native/AppSettings'
import { Permissions, type PermissionAnswer, type PermissionName, type Rationale } from '../../src/native/Permissions'
import type { Choice, Phone } from '../Phone'
import { standIn } from '../standIn'
import { apiLevelOf } from './device'
import { ANSWERS, chosenAnswer, grantOf, prompt, setGrants, type Subject } from './grants'

type Answers = Partial<Record<PermissionName, PermissionAnswer>>

const SUBJECTS: Record<PermissionName, Subject> = {
  locationWhenInUse: 'location',
  locationAlways: 'locationAlways',
  camera: 'camera',
  ACCESS_FINE_LOCATION: 'location',
  ACCESS_COARSE_LOCATION: 'location',
  ACCESS_BACKGROUND_LOCATION: 'locationAlways',
  CAMERA: 'camera',
  POST_NOTIFICATIONS: 'notifications',
}

/** An outcome's data names the exceptions: `phone.always('Permissions.check', 'granted', { CAMERA: 'blocked' })`. */
const answerFor = (name: PermissionName, choice?: Choice) =>
  (choice?.data as Answers | undefined)?.[name] ?? (choice?.outcome as PermissionAnswer | undefined)

async function acceptsRationale(
  phone: Phone,
  { title, message, buttonPositive, buttonNegative, buttonNeutral }: Rationale,
) {
  const labels = [buttonPositive, buttonNegative, buttonNeutral].filter((label) => label !== undefined)
  const outcomes = Object.fromEntries(labels.map((label) => [label, label]))
  return (await phone.show({ title, text: message, isDialog: true, outcomes })).outcome === buttonPositive
}

export const permissions = standIn(
  Permissions,
  (phone) => {
    const deniedBefore = new Set<PermissionName>()
    return {
      check: async (name) => answerFor(name, phone.take('Permissions.check')) ?? grantOf(phone, SUBJECTS[name]),

      async request(name, rationale) {
        const chosen = answerFor(name, phone.take('Permissions.request'))
        const explainsFirst =
          rationale && !chosen && deniedBefore.has(name) && grantOf(phone, SUBJECTS[name]) === 'denied'
        if (explainsFirst && !(await acceptsRationale(phone, rationale))) return 'denied'
        const answer = await prompt(phone, SUBJECTS[name], chosen)
        if (answer === 'denied') deniedBefore.add(name)
        return answer
      },

      async requestMultiple(names) {
        const choice = phone.take('Permissions.requestMultiple')
        const subjects = names.map((name) => SUBJECTS[name])
        const isIgnored =
          !choice && apiLevelOf(phone) >= 30 && subjects.includes('location') && subjects.includes('locationAlways')
        const bySubject = new Map<Subject, PermissionAnswer>()
        const answers = {} as Record<(typeof names)[number], PermissionAnswer>
        for (const name of names) {
          const subject = SUBJECTS[name]
          const chosen = answerFor(name, choice)
          if (!bySubject.has(subject))
            bySubject.set(subject, isIgnored ? grantOf(phone, subject) : await prompt(phone, subject, chosen))
          answers[name] = chosen ?? bySubject.get(subject)!
        }
        return answers
      },

      notificationStatus: async () =>
        chosenAnswer(phone, 'Permissions.notificationStatus') ?? grantOf(phone, 'notifications'),
    }
  },
  { outcomes: { check: ANSWERS, request: ANSWERS, requestMultiple: ANSWERS, notificationStatus: ANSWERS } },
)

const SWITCHES: Record<Subject, string> = {
  location: 'Location while using the app',
  locationAlways: 'Location always',
  notifications: 'Notifications',
  camera: 'Camera',
  tracking: 'Allow tracking',
}

/** A test flips switches beforehand: `phone.next('AppSettings.openAppSettings', 'back', { camera: true })`. */
export const appSettings = standIn(
  AppSettings,
  (phone) => ({
    async openAppSettings() {
      const subjects = (Object.keys(SWITCHES) as Subject[]).filter(
        (subject) => subject !== 'tracking' || phone.os === 'ios',
      )
      const isOn = (subject: Subject) => grantOf(phone, subject) === 'granted'
      const switches = Object.fromEntries(
        subjects.map((subject) => [subject, { label: SWITCHES[subject], on: isOn(subject) }]),
      )

      void phone.whileAway('otherApp', async () => {
        const screen = { title: 'Settings', text: 'Allow Zuvi to access', switches, outcomes: { back: 'Back to Zuvi' } }
        const { data = {} } = await phone.ask('AppSettings.openAppSettings', screen)
        const flipped = Object.entries(data as Record<Subject, boolean>).filter(
          ([subject, on]) => on !== isOn(subject as Subject),
        )
        setGrants(phone, Object.fromEntries(flipped.map(([subject, on]) => [subject, on ? 'granted' : 'blocked'])))
      })
    },
  }),
  { outcomes: { openAppSettings: ['back'] } },
)
