import type { PlatformAPILevel } from '../../src/native/permissionChecks'
import type { PhoneDriver } from './journey'

/** Presses a button of the page with this route, "Step1" for "LocationRewardsStep1". */
export async function pressOn(phone: PhoneDriver, page: string, name = 'Continue') {
  await phone.expectRoute(`LocationRewards${page}`)
  await phone.front.getByRole('button', { name, exact: true }).click()
}

/** Answers the alert or permission prompt that contains this text. */
export const answer = (phone: PhoneDriver, text: string, name: string) =>
  phone.page.getByRole('alertdialog').filter({ hasText: text }).getByRole('button', { name, exact: true }).click()

export const WHILE_IN_USE = 'to use your location?'
export const ALWAYS = 'even when you are not using the app?'
export const NOTIFICATIONS = 'to send you notifications?'

/** From "How it works" to "Finish", on a phone that allows notifications and was never asked for location. */
export async function passLocationSteps(phone: PhoneDriver, level: PlatformAPILevel) {
  await pressOn(phone, 'HowItWorks')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  if (level !== 'ios13') await answer(phone, 'Location Access Needed', 'Grant')
  const isIOS = level === 'ios13'
  if (level !== 'android10') await answer(phone, WHILE_IN_USE, isIOS ? 'Allow While Using App' : 'While using the app')
  if (isIOS) await pressOn(phone, 'Step2')
  await answer(phone, ALWAYS, isIOS ? 'Change to Always Allow' : 'Allow all the time')
  await pressOn(phone, 'Step3')
  await pressOn(phone, 'Step4')
  await pressOn(phone, 'Step5', 'Finish')
}
