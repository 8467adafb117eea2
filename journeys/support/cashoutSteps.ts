import type { Locator } from '@playwright/test'
import { TEXTED_CODE } from '../../server/api/session'
import type { LocalServer } from '../../server/server'
import { expect, type PhoneDriver } from './journey'
import { dialog } from './pageSteps'

export const PAST = 'GET /cashout/all'
export const SCAN = 'FaceTecModule.runLivenessCheck'
export const RECEIVER = 'pay@example.com'

export const button = (within: Locator, name: string) => within.getByRole('button', { name, exact: true })
export const browser = (phone: PhoneDriver) => dialog(phone, 'In-app browser')
export const openOutcome = (phone: PhoneDriver) => phone.front.getByRole('alert').getByText('It may have gone through')

export async function tapTenTimes(control: Locator) {
  await expect(control).toBeEnabled()
  await control.evaluate(async (element: HTMLElement) => {
    for (let tap = 0; tap < 10; tap++) {
      element.click()
      if (tap % 2) await new Promise((resolve) => setTimeout(resolve))
    }
  })
}

export async function select(phone: PhoneDriver, method: 'PayPal' | 'Gift Cards') {
  await button(phone.front.getByRole('group', { name: method }), 'Select').click()
}

export async function toEmailPage(phone: PhoneDriver) {
  await phone.open('Cashout')
  await select(phone, 'PayPal')
  await phone.front.getByRole('checkbox').click()
  await button(phone.front, 'Begin Cash Out').click()
}

export async function giveEmail(phone: PhoneDriver, address = RECEIVER, confirmation = address) {
  await phone.front.getByLabel('Email', { exact: true }).fill(address)
  await phone.front.getByLabel('Confirm Email').fill(confirmation)
  await button(phone.front, 'Continue').click()
}

/** Up to the press on "Verify". */
export async function toTypedCode(phone: PhoneDriver) {
  await toEmailPage(phone)
  await giveEmail(phone)
  await phone.front.getByLabel('Code').fill(TEXTED_CODE)
}

export const verify = (phone: PhoneDriver) => button(phone.front, 'Verify').click()

export async function toFaceCheck(phone: PhoneDriver) {
  await phone.start({ user: 'fay' })
  await toTypedCode(phone)
  await verify(phone)
  await expect(phone.front.getByText("Verify you're a human")).toBeVisible()
}

export async function expectOutcome(phone: PhoneDriver, heading: string, amount: string) {
  await expect(phone.front.getByRole('heading')).toHaveText(heading)
  await expect(phone.front).toContainText(`Your ${amount} cash out`)
}

/** The server executes the next matching call, then goes offline. Returns a function that brings it back online. */
export async function cutOff(server: LocalServer, call: string, press: () => Promise<void>) {
  const release = server.hold(call)
  server.next(call, 'lost')
  await press()
  await expect.poll(() => server.calls(call)).toHaveLength(1)
  const reconnect = server.always(PAST, 400)
  release()
  return reconnect
}
