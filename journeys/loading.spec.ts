import { playCountsOf } from '../server/api/games'
import { linkHealthSource } from '../server/api/health'
import { calculateGame } from '../src/pages/Home/feedRules'
import { card, expectBalance, expectFeed } from './support/feedSteps'
import { tabButton } from './support/frameSteps'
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

test('lists with nothing to show explain a failed read, and recover', async ({ phone, server }) => {
  const failure = phone.front.getByText("We couldn't load")
  const offersRecover = server.always('GET /offers', 400)
  const accountsRecover = server.always('GET /chatgpt/links', 400)
  linkHealthSource(server.account('ann'), 'AppleHealth')
  await phone.page.clock.install()
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS: 'test', CHATGPT_LINK: 'noExtraConsent' } })
  await expectFeed(phone)

  async function expectRecovery(what: string, recover: () => void) {
    await expect(failure).toHaveText(`We couldn't load ${what}.`)
    await expect(phone.front.getByText('Try again')).toBeVisible()
    await expect(phone.front).not.toContainText(/No Games Yet|No ChatGPT Accounts|No sync history/)
    recover()
    await expect(async () => {
      await phone.page.clock.fastForward('00:05')
      await expect(failure).toBeHidden({ timeout: 1000 })
    }).toPass()
  }

  await phone.open('NativeOffersActionsListPageDirect')
  await expect(failure).toHaveText("We couldn't load the offers.")
  await phone.back()
  await tabButton(phone, 'Gaming').click()
  await expect(failure).toHaveText("We couldn't load the games.")
  await phone.front.getByRole('tab', { name: 'My Games' }).click()
  await expectRecovery('the games', offersRecover)

  await phone.open('ChatGPTAccountList')
  await expectRecovery('your ChatGPT accounts', accountsRecover)
  await expect(phone.front).toContainText('No ChatGPT Accounts')

  const syncsRecover = server.always('GET /receipts/syncs', 400)
  await phone.open('SyncHistory', { retailer: 'target', status: 'LINKED' })
  await expectRecovery('your history', syncsRecover)

  const weeksRecover = server.always('GET /health/applehealth/weeklyrewards', 400)
  await phone.open('AppleHealth', { screen: 'AppleHealthAccountDetails' })
  await expectRecovery('your history', weeksRecover)

  const recentWeeksRecover = server.always('GET /health/applehealth/weeklyrewards', 400)
  await phone.open('DataLinkManagement', { accountType: 'apple_health', title: 'Apple Health', subtitle: '' })
  await expectRecovery('your history', recentWeeksRecover)

  server.always('GET /email/links/1/jobs', 400)
  await phone.open('EmailLogin', {
    screen: 'EmailLinkDetails',
    params: { account: { id: 1, email: 'ann@example.com' } },
  })
  await expect(failure).toHaveText("We couldn't load your history.")
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, Home fetches a user and offers that failed at the start again, and offers the daily game meanwhile`, async ({
    phone,
    server,
  }) => {
    const ann = server.account('ann')
    playCountsOf(ann)[calculateGame().game] = 3
    await phone.start({ user: 'ann', os, experiments: { NATIVE_OFFERS: 'test', DAILY_ZUVI_GAME_V3: 'test' } })
    await expectFeed(phone)

    const restores = ['GET /user', 'GET /offers'].map((call) => server.always(call, 500))
    ann.user.points += 100
    await phone.restart()
    await expectFeed(phone)
    // The experiments are in the user's record.
    await expect(phone.front.getByRole('heading', { name: 'Daily Earnings' })).toBeVisible()
    await expect(card(phone, calculateGame().title)).toBeHidden()
    restores[0]()
    await expectBalance(phone, ann.user.points)
    await expect(card(phone, calculateGame().title)).toContainText('Play daily to earn')
    await expect(phone.front).toContainText("We couldn't load the games.Try again")

    restores[1]()
    await expect(card(phone, calculateGame().title)).toContainText('Come back tomorrow to earn')
    await expect(phone.front.getByRole('heading', { name: 'Rewarded Games' })).toBeVisible()
    await expect(phone.front).not.toContainText("We couldn't load")
  })
}
