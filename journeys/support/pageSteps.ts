import type { PhoneDriver } from './journey'

/** The button of the page in front that has exactly this name. */
export const button = (phone: PhoneDriver, name: string | RegExp) =>
  phone.front.getByRole('button', { name, exact: true })

/** The button of the page in front whose name contains this. */
export const buttonWith = (phone: PhoneDriver, name: string | RegExp) => phone.front.getByRole('button', { name })

export const heading = (phone: PhoneDriver, name: string | RegExp) =>
  phone.front.getByRole('heading', { name, exact: true })

export const headings = (phone: PhoneDriver) => phone.front.getByRole('heading')

export const dialog = (phone: PhoneDriver, name: string) => phone.page.getByRole('dialog', { name })

/** Presses these buttons, one after the other. */
export async function press(phone: PhoneDriver, ...names: string[]) {
  for (const name of names) await button(phone, name).click()
}

/** Closes the page in front without pressing anything on it. */
export const goBack = (phone: PhoneDriver) => phone.page.evaluate(() => window.app.nav.goBack())

/** Opens a deep link to the page. */
export const openLink = (phone: PhoneDriver, screen: string) => phone.emit('Branch.link', { params: { screen } })
