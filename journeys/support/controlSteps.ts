import { consentsOf } from '../../server/api/consents'
import type { LocalServer } from '../../server/server'
import { pressTwice } from './accountSteps'
import { sidebarOf } from './frameSteps'
import { expect, type PhoneDriver } from './journey'

/** The privacy, health and app-usage centres. */
export function controlsOf(phone: PhoneDriver) {
  const button = (name: string) => phone.front.getByRole('button', { name, exact: true })
  const toggle = (name: string) => phone.front.getByRole('switch', { name, exact: true })
  const sidebarRow = sidebarOf(phone).getByText('Data Dividends & Controls')

  async function answer(name: string) {
    const choice = phone.page.getByRole('dialog').getByRole('button', { name, exact: true })
    await choice.click()
    await expect(choice).toBeHidden()
  }

  /** The back arrow saves, then opens the sidebar. */
  async function save() {
    await pressTwice(button('Back'))
    await expect(sidebarRow).toBeInViewport()
  }

  async function expectSwitches(expected: Record<string, boolean>) {
    for (const [name, checked] of Object.entries(expected)) await expect(toggle(name), name).toBeChecked({ checked })
  }

  return { button, toggle, sidebarRow, answer, save, expectSwitches }
}

/** Opens the privacy centre as Ben, who shares his location and has not answered the tracking prompt. */
export async function openBeforeTrackingPrompt(phone: PhoneDriver, server: LocalServer) {
  // Keeps Home from asking first.
  await phone.next('Tracking.requestTracking', 'failure')
  await phone.start({ user: 'ben', permissions: {} })
  await expect.poll(() => phone.callsTo('Tracking.requestTracking')).toHaveLength(1)
  consentsOf(server.account('ben')).precise_geo_data = true
  await phone.open('DataControlCenter')
  await controlsOf(phone).expectSwitches({ 'Precise Geolocation': true })
}
