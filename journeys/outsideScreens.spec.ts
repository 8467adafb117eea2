import type { Page } from '@playwright/test'
import { EXAMPLES } from '../server/accounts'
import { TEXTED_CODE } from '../server/api/session'
import type { OutsideScreen } from '../simulator/Phone'
import { expect, test } from './support/journey'

/** Shows the screens the way stand-ins do, and collects their outcomes. */
const show = (page: Page, ...screens: OutsideScreen[]) =>
  page.evaluateHandle((screens) => {
    const choices: unknown[] = []
    for (const screen of screens) void window.phone.show(screen).then((choice) => choices.push(choice))
    return choices
  }, screens)

test('a partner’s sheet ends with the outcome pressed and the text typed', async ({ phone, phone: { page } }) => {
  await phone.start({ user: 'ann' })
  const choices = await show(page, {
    title: 'Mail',
    field: { label: 'Address', value: '' },
    outcomes: { done: 'Sign in' },
  })

  const sheet = page.getByRole('dialog', { name: 'Mail' })
  await page.keyboard.press('Escape')
  await sheet.getByLabel('Address').fill('ann@example.com')
  await sheet.getByRole('button', { name: 'Sign in' }).click()

  await expect(sheet).toHaveCount(0)
  expect(await choices.jsonValue()).toEqual([{ outcome: 'done', data: 'ann@example.com' }])
})

test('alerts take turns', async ({ phone, phone: { page } }) => {
  await phone.start({ user: 'ann' })
  await show(page, ...['First', 'Second'].map((title) => ({ title, isDialog: true, outcomes: { ok: 'OK' } })))

  await expect(page.getByRole('alertdialog')).toHaveAccessibleName('First')
  await page.getByRole('button', { name: 'OK', exact: true }).click()
  await expect(page.getByRole('alertdialog')).toHaveAccessibleName('Second')
})

test('a page in the in-app browser cannot reach the session token', async ({ phone, phone: { page }, server }) => {
  await phone.start({ user: 'ann' })
  await show(page, { title: 'Browser', page: { address: `${server.url}/site/terms` }, outcomes: { closed: 'Close' } })

  const heading = page.frameLocator('iframe[title="Web page"]').getByRole('heading', { name: 'Terms of Service' })
  await expect(heading.evaluate(() => sessionStorage.getItem('jwt'))).rejects.toThrow('sandboxed')
})

test('a texted code shows above the app’s controls, which keep clear of the status bar', async ({
  phone,
  phone: { page },
  server,
}) => {
  const line = page.waitForResponse('**/simulator/texts')
  await phone.start({ user: 'ann' })
  await line
  const data = { phoneNumber: EXAMPLES.ben.user.phoneNumber, verificationType: 'login' }
  await page.request.post(`${server.url}/api/v1/user/sendVerificationCode`, { data })

  const banner = page.getByRole('log', { name: 'Text message' })
  await expect(banner).toHaveText(server.texts[0].text)
  const { height } = (await banner.boundingBox())!
  expect((await page.getByRole('button').first().boundingBox())!.y).toBeGreaterThanOrEqual(height)
  await expect(page.locator('body > div[style*="safe-area-inset-top"]')).toHaveCSS('padding-top', `${height}px`)

  await page.request.post(`${server.url}/api/v1/user/verifyAndLogin`, {
    data: { ...data, verificationCode: TEXTED_CODE },
  })
  await expect(banner).toBeHidden({ timeout: 10_000 })
})
