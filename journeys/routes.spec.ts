import type { ExampleName } from '../server/accounts'
import { controlsOf } from '../server/api/app'
import { expect, test } from './support/journey'

const ROOT_STACKS: { stack: string; user?: ExampleName; first: string; pages: number }[] = [
  { stack: 'launch', first: 'Launch', pages: 3 },
  { stack: 'web-to-app onboarding', user: 'dev', first: 'OnboardingPushNotification', pages: 8 },
  { stack: 'onboarding', user: 'cleo', first: 'OnboardingNameEmail', pages: 44 },
  { stack: 'main', user: 'ann', first: 'TaskList', pages: 100 },
]

for (const { stack, user, first, pages } of ROOT_STACKS) {
  test(`every page of the ${stack} stack opens`, async ({ phone }) => {
    test.slow()
    await phone.start({ user })
    await phone.expectRoute(first)
    const names = await phone.page.evaluate(() => window.app.routes({ withoutParams: true }))
    expect(names.length).toBeGreaterThanOrEqual(pages)

    // The pages behind the bonus-sync links remove themselves at once.
    for (const name of names.filter((one) => !one.startsWith('RetailerSyncAutoStart-'))) {
      await phone.open(name)
      await phone.expectRoute(name)
      await expect(phone.front.getByText(/\S/).or(phone.front.locator('iframe')).first(), name).toBeAttached()
      expect(await phone.callsTo('Sentry.captureException'), name).toEqual([])
    }
  })
}

test('no two root stacks share a name, which would survive the change between them', async ({ phone }) => {
  await phone.start()
  const rootRoutes = await phone.page.evaluate(() => window.app.rootRoutes())

  expect(rootRoutes.map((names) => names.length)).toEqual([1, 1, 1, 3, 8, 1, 80])
  expect(rootRoutes.flat()).toEqual([...new Set(rootRoutes.flat())])
})

test('a page that does not arrive says so, has a way back, and opens once it comes', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.restart() // straight to Home this time, so that no other page has been loaded
  await expect(phone.front).not.toBeEmpty()
  await phone.page.route('**/*.js', (script) => script.abort())
  const explanation = phone.front.getByText("This page didn't load")

  await phone.open('Earnings')
  await expect(explanation).toBeVisible()
  await phone.front.getByRole('button', { name: 'Go back' }).click()
  await phone.expectRoute('TaskList')

  await phone.open('Earnings')
  await expect(explanation).toBeVisible()
  expect(await phone.callsTo('Sentry.captureException')).toHaveLength(1)
  await phone.page.unroute('**/*.js')
  await expect(explanation).toBeHidden()
  await expect(phone.front).not.toBeEmpty()
})

test('a page that throws while drawing says so, is reported, and can be tried again', async ({ phone, server }) => {
  controlsOf(server.accounts).minAppVersion = '99'
  await phone.page.route('**/UpdateApp-*.js', async (script) => {
    const sound = await (await script.fetch()).text()
    await script.fulfill({ contentType: 'text/javascript', body: sound.replace('"Update Now"', 'window.words.button') })
  })
  await phone.start()

  await expect(phone.front.getByText('Something went wrong')).toBeVisible()
  expect(await phone.callsTo('Sentry.captureException')).toHaveLength(1)

  await phone.page.evaluate(() => Object.assign(window, { words: { button: 'Update Now' } }))
  await phone.front.getByRole('button', { name: 'Try again' }).click()
  await expect(phone.front.getByRole('button', { name: 'Update Now' })).toBeVisible()
})
