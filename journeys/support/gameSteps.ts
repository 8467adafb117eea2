import type { LocalServer } from '../../server/server'
import { stopClock } from './accountSteps'
import { expect, type PhoneDriver } from './journey'

export const RESULT_POST = 'POST /zuvi-game/submit-result'

export const postedResults = (server: LocalServer) => server.calls(RESULT_POST).map(({ body }) => body)

export const rulesSheet = ({ page }: PhoneDriver) => page.getByRole('dialog').filter({ hasText: "Rules for today's" })

export const expectSecondsLeft = ({ front }: PhoneDriver, seconds: number) =>
  expect(front.getByRole('timer')).toHaveAccessibleName(`${seconds} seconds left`)

/** Resolves at the browser's next layout, which the paused clock does not hold back. */
const nextLayout = () =>
  new Promise<void>((resolve) => {
    const observer = new ResizeObserver(() => resolve(observer.disconnect()))
    observer.observe(document.documentElement)
  })

/** Half a second on the paused clock, in steps between which the page can render. */
async function animate({ page }: PhoneDriver) {
  for (let step = 0; step < 5; step++) {
    await page.clock.runFor(100)
    await page.evaluate(nextLayout)
  }
}

/** Pauses the page's clock while the rules are open, then closes them. Takes half a second of the game. */
export async function closeRules(phone: PhoneDriver, button: 'Begin' | 'Resume Game' = 'Begin') {
  const { page } = phone
  await page.clock.resume()
  await rulesSheet(phone).getByRole('button', { name: button }).click({ trial: true })
  await stopClock(phone)
  // A sheet that is still opening would close late.
  await animate(phone)
  await rulesSheet(phone).getByRole('button', { name: button }).click()
  await animate(phone)
  await expect(rulesSheet(phone)).toBeHidden()
}

/** Runs the paused clock out, and lets time pass normally again. */
export async function runOutOfTime(phone: PhoneDriver) {
  await phone.page.clock.runFor(60_000)
  await phone.page.clock.resume()
  await expect(phone.front.getByRole('heading', { name: 'Ah good try!' })).toBeVisible()
}
