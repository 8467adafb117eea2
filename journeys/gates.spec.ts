/*
 * Checks that the app is shut by maintenance or by a too high minimum version, and when it opens
 * again. The tests set the controls on the server before the phone starts, then follow the page or
 * route it shows.
 */
import { controlsOf } from '../server/api/app'
import { expect, test } from './support/journey'

for (const user of [undefined, 'ann'] as const) {
  test(`maintenance lifts at the next return for ${user ?? 'a visitor'}, though partners fail`, async ({
    phone,
    server,
  }) => {
    Object.assign(controlsOf(server.accounts), { appMaintenanceEnabled: true, minAppVersion: '99' })
    await phone.start({ user })
    await expect(phone.front.getByRole('heading', { name: 'Under Maintenance' })).toBeVisible()

    // Read as decimals, 5.10 and 5.100 would be equal, yet this one lets the phone in and 5.100
    // below shuts it out.
    Object.assign(controlsOf(server.accounts), { appMaintenanceEnabled: false, minAppVersion: '5.10' })
    // The battery never answers, and the return must not wait for it.
    await phone.always('Battery.batteryLevel', 'silence')
    await phone.toBackground()
    await phone.toForeground()

    await phone.expectRoute(user ? 'TaskList' : 'Launch')
  })
}

for (const [os, storePage] of [
  ['ios', 'app-store'],
  ['android', 'google-play'],
] as const) {
  test(`an outdated app on ${os} leads to its store page, and stays shut`, async ({ phone, server }) => {
    controlsOf(server.accounts).minAppVersion = '5.100'
    await phone.start({ user: 'ann', os })

    await phone.front.getByRole('button', { name: 'Update Now' }).click()

    await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[`${server.url}/site/${storePage}`]])
    expect(await phone.events('Click on Update App Link')).toHaveLength(1)
    await phone.expectRoute('UpdateApp')
  })
}
