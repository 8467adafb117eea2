import type { Page } from '@playwright/test'
import { expect, test } from './support/journey'
import { heldSignIns } from './support/shopSteps'

const panelOf = (page: Page) => page.getByRole('complementary', { name: 'Simulator' })
const screenOf = (page: Page) => page.frameLocator('iframe[title="Zuvi on the simulated phone"]')
const press = (page: Page, name: string) => panelOf(page).getByRole('button', { name, exact: true }).click()

/** Presses a button that starts the app again, and waits for the new start. */
async function restartWith(page: Page, name: string) {
  const before = await page.evaluateHandle(() => window.phone)
  await press(page, name)
  await page.waitForFunction((before) => window.phone !== before && window.app.route(), before)
}

const userId = (page: Page) => () => page.evaluate(() => window.app.store.getState().auth.currentUser.id)

test.describe('on a desk', () => {
  test.use({ viewport: { width: 1280, height: 900 } })

  test('the app has a phone’s window, and any example account is one press away', async ({
    phone,
    phone: { page },
  }) => {
    await phone.start()
    expect(
      await screenOf(page)
        .locator('html')
        .evaluate(() => [innerWidth, innerHeight]),
    ).toEqual([390, 844])

    await restartWith(page, 'Sign in as Ann')
    await expect.poll(userId(page)).toBe(1001)
    await page.evaluate(() => {
      window.phone.memory('Microblink.retailers', []).set(['target'] as never)
      window.phone.memory('Rover.connections', []).set([{ merchantId: 101, account: 'ann' }] as never)
    })
    await restartWith(page, 'Sign in as Eve')
    await expect.poll(() => heldSignIns(phone)).toEqual([])
    await expect.poll(userId(page)).toBe(1005)
    const shops = await page.evaluate(() => window.app.store.getState().linkedAccount.linkedRetailers)
    expect(shops).toMatchObject({ kroger: { status: 'ERROR' }, target: { status: 'UNLINKED' } })
    await restartWith(page, 'Sign in as Ben')
    await expect.poll(userId(page)).toBe(1002)

    await restartWith(page, 'Android')
    expect(await page.evaluate(() => window.phone.os)).toBe('android')
    await expect.poll(userId(page)).toBe(1002)

    await press(page, 'Phone')
    await restartWith(page, 'Sign out')
    expect(await page.evaluate(() => [window.app.store.getState().auth.isLoggedIn, sessionStorage.length])).toEqual([
      false,
      0,
    ])
  })

  test('the phone keeps the date that is set, until it gets the real one back', async ({ phone, phone: { page } }) => {
    const phoneYear = () =>
      screenOf(page)
        .locator('html')
        .evaluate(() => new Date().getFullYear())
    await phone.start({ user: 'ann' })
    await press(page, 'Phone')
    await panelOf(page).getByLabel('Date and time').fill('2040-06-15T12:00')
    await restartWith(page, 'Set the date')
    expect(await phoneYear()).toBe(2040)
    await phone.expectRoute('TaskList')

    await press(page, 'Phone')
    await restartWith(page, 'Use the real date')
    expect(await phoneYear()).toBe(new Date().getFullYear())
  })

  test('a bad line slows every call and loses some, until the phone is erased', async ({
    phone,
    phone: { page },
    server,
  }) => {
    const line = panelOf(page).getByLabel('Line', { exact: true })
    /** How the app's next call ends, by chance as given. */
    const outcome = (chance: number) =>
      page.evaluate(async (chance) => {
        const inside = document.querySelector('iframe')!.contentWindow as typeof window
        inside.Math.random = () => chance
        const start = performance.now()
        const answer = await inside.fetch('/api/v1/refreshAccessToken', { method: 'POST' }).catch(() => 'lost')
        return [answer === 'lost' ? 'lost' : 'answered', performance.now() - start >= 500 ? 'slow' : 'fast']
      }, chance)
    const arrived = () => server.calls('POST /refreshAccessToken').length

    await phone.start()
    await press(page, 'Phone')
    await line.selectOption('bad')
    await restartWith(page, 'Restart')
    await press(page, 'Phone')
    await expect(line).toHaveValue('bad')

    expect([await outcome(0.04), arrived()]).toEqual([['lost', 'slow'], 0])
    expect([await outcome(0.09), arrived()]).toEqual([['lost', 'slow'], 1])
    expect([await outcome(0.5), arrived()]).toEqual([['answered', 'slow'], 2])

    await restartWith(page, 'Erase the phone')
    await press(page, 'Phone')
    await expect(line).toHaveValue('good')
    expect(await outcome(0.04)).toEqual(['answered', 'fast'])
  })

  test('any page opens by its name, and the back key leaves it, then the app', async ({ phone, phone: { page } }) => {
    await phone.start({ user: 'ann', os: 'android' })
    await panelOf(page).getByLabel('Page', { exact: true }).fill('Earnings')
    await press(page, 'Open')
    await phone.expectRoute('Earnings')
    await expect(panelOf(page).getByRole('log').getByText('View Earnings')).toBeVisible()

    await press(page, 'Back key')
    await phone.expectRoute('TaskList')
    await press(page, 'Back key')
    await expect(panelOf(page).getByRole('button', { name: 'Foreground' })).toBeVisible()
  })

  test('the back key closes the open sidebar, not the page under it', async ({ phone, phone: { page } }) => {
    await phone.start({ user: 'ann', os: 'android' })
    await phone.open('AppUsageDataControlCenter')
    await page.evaluate(() => window.app.nav.dispatch({ type: 'OPEN_DRAWER' }))
    const sidebar = screenOf(page).getByRole('navigation', { name: 'Sidebar' })
    await expect(sidebar).toBeInViewport()
    await press(page, 'Back key')
    await expect(sidebar).not.toBeInViewport()
    await phone.expectRoute('AppUsageDataControlCenter')

    await page.evaluate(() => window.app.nav.dispatch({ type: 'OPEN_DRAWER' }))
    await phone.open('Earnings')
    await press(page, 'Back key')
    await phone.expectRoute('AppUsageDataControlCenter')
  })

  test('a swipe back obeys the pages that switch it off, and an open dialog', async ({ phone, phone: { page } }) => {
    await phone.start({ user: 'ann' })
    await phone.open('ChatGPTLinkHowItWorks')
    await press(page, 'Swipe back')
    await phone.expectRoute('ChatGPTLinkHowItWorks')
    await phone.open('ChatGPTLinkConsent')
    await press(page, 'Swipe back')
    await phone.expectRoute('ChatGPTLinkHowItWorks')
    await phone.open('LocationRewardsStep2')
    await press(page, 'Swipe back')
    await phone.expectRoute('LocationRewardsStep2')

    await phone.open('Earnings')
    await screenOf(page).getByRole('button', { name: 'Dragon Bakery' }).click()
    const sheet = screenOf(page).getByRole('dialog', { name: 'Why are my points pending?' })
    await expect(sheet).toBeVisible()
    await press(page, 'Swipe back')
    await expect(sheet).toBeVisible()
    await sheet.getByRole('button', { name: 'Close' }).last().click()
    await expect(sheet).toBeHidden()
    await press(page, 'Swipe back')
    await phone.expectRoute('LocationRewardsStep2')
  })

  test('an outcome chosen in the panel holds over a restart, until it is undone', async ({
    phone,
    phone: { page },
  }) => {
    await phone.start({ user: 'ann' })
    await press(page, 'Outcomes')
    await panelOf(page).getByLabel('Call', { exact: true }).fill('Battery.batteryLevel')
    await panelOf(page).getByLabel('Outcome', { exact: true }).fill('failure')
    await press(page, 'For all calls')

    await restartWith(page, 'Restart')
    expect(await page.evaluate(() => window.phone.peek('Battery.batteryLevel')?.outcome)).toBe('failure')

    await press(page, 'Undo')
    expect(await page.evaluate(() => window.phone.planned())).toEqual([])
  })

  for (const example of ['Push tapped', 'Deep link']) {
    test(`the example of "${example}" opens a page`, async ({ phone, phone: { page } }) => {
      await phone.start({ user: 'ann' })
      for (const name of ['Send', example, 'Fire']) await press(page, name)
      await phone.expectRoute('Earnings')
    })
  }

  test('a push message goes out as it was edited, unless it is no JSON', async ({ phone, phone: { page } }) => {
    await phone.start({ user: 'ann' })
    const heard = await page.evaluateHandle(() => {
      const messages: unknown[] = []
      window.phone.listen('PushMessaging.backgroundMessage', (message) => messages.push(message))
      return messages
    })
    await press(page, 'Send')
    await press(page, 'Silent push')
    for (const text of ['{ "messageId": ', '{ "messageId": "mine" }']) {
      await panelOf(page).getByLabel('Data of the event').fill(text)
      await press(page, 'Fire')
    }

    expect(await heard.jsonValue()).toEqual([{ messageId: 'mine' }])
  })
})

test('in a phone-sized window the panel waits behind a handle that robots do not get', async ({
  phone,
  phone: { page },
}) => {
  const handle = page.getByRole('button', { name: 'Open the simulator’s panel' })
  await phone.start({ user: 'ann' })
  await expect(handle).toHaveCount(0)

  await page.addInitScript(() => Object.defineProperty(navigator, 'webdriver', { value: false }))
  await phone.restart()
  await handle.click()
  await press(page, 'Background')
  expect(await page.evaluate(() => window.phone.appState)).toBe('background')

  await page.getByRole('button', { name: 'Back to the app' }).click()
  await expect(panelOf(page)).toBeHidden()
})
