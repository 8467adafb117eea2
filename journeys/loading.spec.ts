import { card, expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'

test('Home explains claims that get no answer, and shows them once the server is back', async ({ phone, server }) => {
  const recover = server.always('GET /tasks/incomplete', 'silent')
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await expect.poll(() => server.calls('GET /tasks/incomplete')).not.toHaveLength(0)

  await phone.page.clock.fastForward('00:09')
  await expect(phone.front.getByText('Still loading your claims')).toBeVisible()

  recover()
  await phone.page.clock.fastForward('00:30')
  await expect(phone.front.getByText('Claims (5)')).toBeVisible()
})

test('pages explain a failed read, and recover without a tap', async ({ phone, server }) => {
  const checklistRecovers = server.always('GET /datalink/status', 500)
  const cashoutsRecover = server.always('GET /cashout/all', 500)
  await phone.page.clock.install()
  server.always('GET /tasks/incomplete', 404)
  await phone.start({ user: 'ben' })
  await expectFeed(phone)
  await expect(phone.front).toContainText("We couldn't load your other claims.")
  const expectSoon = (check: () => Promise<void>) =>
    expect(() => phone.page.clock.fastForward('00:05').then(check)).toPass()

  await phone.open('ChallengesHome')
  await expect(phone.front).toContainText("We couldn't load your challenges.")
  checklistRecovers()
  await expectSoon(() => expect(card(phone, 'Complete Level 1 Tasks')).toBeVisible({ timeout: 1000 }))
  await expect(phone.front).not.toContainText("We couldn't load")

  await phone.open('Cashout')
  await expect(phone.front).toContainText("We couldn't load your cash outs.")
  cashoutsRecover()
  await expectSoon(() => expect(phone.front).toContainText('No cash outs yet', { timeout: 1000 }))
})
