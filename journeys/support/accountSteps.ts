import type { Locator } from '@playwright/test'
import { expect, type PhoneDriver } from './journey'

export const nextButton = (phone: PhoneDriver) => phone.front.getByRole('button', { name: 'Next', exact: true })

export const errorDialog = (phone: PhoneDriver) => phone.page.getByRole('alertdialog', { name: 'Error' })

export const failureFlash = (phone: PhoneDriver) =>
  phone.page.getByRole('alert').filter({ hasText: 'There has been an error. Please try again' })

/** Both presses happen before the app can re-render. */
export async function pressTwice(button: Locator) {
  await expect(button).toBeEnabled()
  await button.evaluate((element: HTMLElement) => {
    element.click()
    element.click()
  })
}

async function readDialog(dialog: Locator, message: string) {
  await expect(dialog).toContainText(message)
  await dialog.getByRole('button', { name: 'Close' }).click()
  await expect(dialog).toBeHidden()
}

export const readError = (phone: PhoneDriver, message: string) => readDialog(errorDialog(phone), message)

/** The call may have worked, and nobody knows yet. */
export const readOpenOutcome = (phone: PhoneDriver, message: string) =>
  readDialog(phone.page.getByRole('alertdialog', { name: 'Not confirmed yet' }), message)

export async function sendNumber(phone: PhoneDriver, number: string) {
  await phone.front.getByRole('textbox', { name: 'Phone Number' }).fill(number)
  await pressTwice(nextButton(phone))
}

/** Without a code it takes the one of the text message on the screen. */
export async function sendCode(phone: PhoneDriver, code?: string) {
  const text = phone.page.getByRole('log', { name: 'Text message' })
  if (!code) await expect(text).toContainText('code')
  await phone.front.getByRole('textbox', { name: 'Code' }).fill(code ?? /\d+/.exec(await text.innerText())![0])
  await pressTwice(nextButton(phone))
}

/** From here on, time passes only when the journey says so. */
export async function stopClock({ page }: PhoneDriver) {
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000)
}
