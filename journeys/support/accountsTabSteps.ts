import { consentsOf } from '../../server/api/consents'
import type { LocalServer } from '../../server/server'
import type { LinkedRetailers } from '../../src/store/linkedAccount/linkedRetailer'
import { expectFeed } from './feedSteps'
import { expect, type PhoneDriver } from './journey'

export const FIX_CLICKED = '[Error flows] fix error clicked'

export const errorBadge = (phone: PhoneDriver) => phone.front.locator('img[src*=errorStatus]')

export const CLASSIC = { HEALTH_KIT_EXPERIMENT: 'test', GOOGLE_FIT_EXPERIMENT: 'test' }
export const SECTIONED = { ...CLASSIC, NEW_ACCOUNTS_PAGE: 'NEW_PAGE' }

/** The row that starts with this text. A fix card is no button. */
export const row = (phone: PhoneDriver, start: string) =>
  phone.front.getByRole('button', { name: new RegExp(`^${start}`) })

export const fixButton = (phone: PhoneDriver, name: string) =>
  phone.front.getByRole('group', { name }).getByRole('button')

export function giveConsents(server: LocalServer, user: 'ann' | 'eve') {
  Object.assign(consentsOf(server.account(user)), { personalized_ads: true, anonymous_research: true })
}

/** What an earlier run left on the phone: stored retailers, and other entries of its storage. */
export function storeOnPhone(
  phone: PhoneDriver,
  linkedAccount: Partial<Record<'linkedRetailers' | 'roverLinkedRetailers', LinkedRetailers>>,
  more: Record<string, string> = {},
) {
  const root = JSON.stringify({ version: 7, sections: { linkedAccount } })
  return phone.page.addInitScript((disk) => void Object.assign(localStorage, disk), { root, ...more })
}

export async function startAtAccounts(phone: PhoneDriver, start: Parameters<PhoneDriver['start']>[0]) {
  await phone.start(start)
  await expectFeed(phone)
  await backToAccounts(phone)
}

export async function backToAccounts(phone: PhoneDriver) {
  await phone.open('Accounts')
  await expect(phone.front.getByTestId('accounts')).toBeVisible()
}

/** Presses a row, checks the page that opens, and returns. */
export async function expectRowOpens(phone: PhoneDriver, start: string, route: string) {
  await row(phone, start).click()
  await phone.expectRoute(route)
  await backToAccounts(phone)
}
