import type { LocalServer } from '../../server/server'
import { stopClock } from './accountSteps'
import { expect, type PhoneDriver } from './journey'

export const RESULT_POST = 'POST /zuvi-game/submit-result'

export const postedResults = (server: LocalServer) => server.calls(RESULT_POST).map(({ body }) => body)

export const rulesSheet = ({ page }: PhoneDriver) => page.getByRole('dialog').filter({ hasText: "Rules for today's" })

export const expectSecondsLeft = ({ front }: PhoneDriver, seconds: number) =>
  expect(front.getByRole('timer')).toHaveAccessibleName(`${seconds} seconds left`)

/** Pauses the page's clock while the rules are open, then closes them. Takes half a second of the game. */
export async function closeRules(phone: PhoneDriver, button: 'Begin' | 'Resume Game' = 'Begin') {
  const { page } = phone
  await page.clock.resume()
  await rulesSheet(phone).getByRole('button', { name: button }).click({ trial: true })
  await stopClock(phone)
  await rulesSheet(phone).getByRole('button', { name: button }).click()
  await page.clock.runFor(500)
  await expect(rulesSheet(phone)).toBeHidden()
}

/** Runs the paused clock out, and lets time pass normally again. */
export async function runOutOfTime(phone: PhoneDriver) {
  await phone.page.clock.runFor(60_000)
  await phone.page.clock.resume()
  await expect(phone.front.getByRole('heading', { name: 'Ah good try!' })).toBeVisible()
}
