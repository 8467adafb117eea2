import type { ExampleName } from '../../server/accounts'
import { consentsOf } from '../../server/api/consents'
import type { LocalServer } from '../../server/server'
import type { PhoneDriver } from './journey'

/** Before the start: walls and games then open on Android without the usage-access gate. */
export function grantPlaytime(server: LocalServer, user: ExampleName = 'ann') {
  consentsOf(server.account(user)).app_usage_data_playtime_rewards = true
}

/** Says yes on each page of the usage-access gate. Its last button opens the wall or game and returns to Home. */
export async function passUsageGate(phone: PhoneDriver) {
  const button = (name: string | RegExp) => phone.front.getByRole('button', { name })
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  await button('Allow Permission').click()
  await button('Earn More Data Dividends')
    .or(button(/^Continue/))
    .waitFor()
  if (await button('Earn More Data Dividends').isVisible()) await button('Earn More Data Dividends').click()
  await button(/^Continue/).click()
  await phone.expectRoute('TaskList')
}
