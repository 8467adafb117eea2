import { expect, type PhoneDriver } from './journey'

/** Waits for the in-app browser, closes it, and returns the path and query that it was opened with. */
export async function closeBrowser(phone: PhoneDriver) {
  const browser = phone.page.getByRole('dialog', { name: 'In-app browser' })
  await browser.getByRole('button', { name: /^(Cancel|Close)$/ }).click()
  await expect(browser).toBeHidden()
  const [address] = (await phone.callsTo('InAppBrowser.open')).at(-1)!
  return String(address).replace(/^.*?\/site/, '')
}

export const surveyPage = ({ front }: PhoneDriver) => front.getByTitle('Survey').contentFrame()
