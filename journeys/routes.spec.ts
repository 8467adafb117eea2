import type { ExampleName } from '../server/accounts'
import { expect, test } from './journey'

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

    for (const name of names) {
      await phone.open(name)
      await phone.expectRoute(name)
      await expect(phone.front, name).not.toBeEmpty()
      expect(await phone.callsTo('Sentry.captureException'), name).toEqual([])
    }
  })
}
