import { expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'
import { startButton } from './support/offerSteps'
import { button, heading } from './support/pageSteps'

const NO_OFFERS = { status: 200, body: { actions: [], games: [] } }

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, the featured game of an earlier start opens once the offers have been read`, async ({
    phone,
    server,
  }) => {
    await phone.start({ user: 'fay', os, experiments: { NATIVE_OFFERS: 'test' } })
    await expectFeed(phone)
    await expect.poll(() => phone.page.evaluate(() => JSON.stringify(localStorage))).toContain('featuredDate')
    const recover = server.always('GET /offers', 500)
    await phone.restart()
    await heading(phone, 'Featured Game').locator('../../..').getByRole('button').click()
    await expect(phone.front).toContainText("We couldn't load this offer.")
    await expect(phone.front).not.toContainText("isn't available")

    recover()
    await expect(startButton(phone)).toBeVisible()
  })

  test(`on ${os}, a daily game ends with other games, also when no page has read them yet`, async ({
    phone,
    server,
  }) => {
    const recover = server.always('GET /offers', 500)
    await phone.start({ user: 'ann', os })
    await phone.open('ZuviGameOver', { gameName: 'memoryMatch', isWin: true })
    await expect(phone.front).toContainText("We couldn't load more games.")
    await expect(phone.front).not.toContainText("That's All for Now")

    recover()
    await expect(phone.front).toContainText('Play other memory games')
  })

  test(`on ${os}, pages without a game or an offer say so and lead Home`, async ({ phone, server }) => {
    server.always('GET /offers', NO_OFFERS)
    await phone.start({ user: 'ann', os, experiments: { NATIVE_OFFERS: 'test' } })
    await expectFeed(phone)
    for (const [page, text, params] of [
      ['NativeOffersGamesListPageDirect', 'No Games Right Now'],
      ['NativeOffersActionsListPageDirect', 'No Offers Right Now'],
      ['ZuviGameOver', "That's All for Now", { gameName: 'memoryMatch', isWin: true }],
    ] as const) {
      await phone.open(page, params)
      await expect(phone.front).toContainText(text)
      await button(phone, 'Back to Home').click()
      await phone.expectRoute('TaskList')
    }
  })
}
