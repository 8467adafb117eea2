import { daysAgo } from '../server/accounts'
import { consentsOf } from '../server/api/consents'
import { tasksOf } from '../server/api/tasks'
import { videosOf } from '../server/api/videos'
import { DAY } from '../src/utils/time'
import { readOpenOutcome } from './support/accountSteps'
import { card, expectBalance, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { button } from './support/pageSteps'

const LOAD = 'LevelPlayRewardedAd.loadAd'
const FALLBACK = 'POST /video/fallback'

const streakCard = (phone: PhoneDriver) => card(phone, 'Daily Ad Streak')
const claimButton = (phone: PhoneDriver) => streakCard(phone).getByRole('button', { name: 'Claim' })
const fallbackDialog = ({ page }: PhoneDriver) => page.getByRole('alertdialog', { name: 'Video Unavailable' })

const watchAd = ({ page }: PhoneDriver) =>
  page.getByRole('dialog', { name: 'LevelPlay' }).getByRole('button', { name: 'Watch to the end' }).click()

async function leaveAndReturn(phone: PhoneDriver) {
  await phone.toBackground()
  await phone.toForeground()
}

test('three videos fill the day, and the next day the streak goes on', async ({ phone, server, page }) => {
  await phone.start({ user: 'ann', experiments: { REWARDED_VIDEO_POINTS: { name: 'test', value: 8 } } })
  await expectFeed(phone)
  await expect(streakCard(phone)).toContainText('8PTSDaily Ad StreakStart a streak to earn big')
  await claimButton(phone).click()
  await watchAd(phone)
  await expect(phone.front).toContainText('1 Day Streak!You earned 8 PTS')
  await phone.front.getByRole('button', { name: 'Claim Bonus Ad' }).click()
  await watchAd(phone)
  await expect(phone.front.getByRole('img', { name: 'Done', exact: true })).toHaveCount(2)
  await phone.front.getByRole('button', { name: 'Bonus Ad Earn 8 PTS' }).last().click()
  await watchAd(phone)
  await expect(phone.front.getByRole('button', { name: 'Claim Bonus Ad' })).toBeHidden()
  // The third video's success page is due 250 ms after its reward.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 250)))
  await button(phone, 'Close').click()
  await expect(streakCard(phone)).toHaveText('Daily Ad StreakCome back tomorrow to earn more')
  await expectBalance(phone, 4224)

  for (const video of videosOf(server.account('ann')).counted) video.date = daysAgo(1)
  await page.clock.setSystemTime(Date.now() + DAY)
  await leaveAndReturn(phone)
  await expect(claimButton(phone)).toBeVisible()
  await expect(streakCard(phone)).toContainText('0 min')
  await button(phone, 'View your streak').click()
  await expect(card(phone, 'Points Earned')).toContainText('24')
  await button(phone, 'Claim').click()
  await watchAd(phone)
  await expect(phone.front).toContainText('2 Day Streak!')
  await phone.back()
  await phone.expectRoute('RewardedVideoStreakFullScreen')
  await expect(card(phone, 'Bonus Ad').first().getByRole('button', { name: 'Claim' })).toBeVisible()
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, the pages of a watched video never name 0 points`, async ({ phone, page }) => {
    await phone.start({ user: 'ann', os })
    await expectFeed(phone)
    await page.evaluate(() => {
      const seen = Object.assign(window, { wrongTexts: [] as string[] }).wrongTexts
      const look = () => seen.push(...(document.body.textContent.match(/(earned|Earn) 0 PTS/g) ?? []))
      new MutationObserver(look).observe(document.body, { childList: true, characterData: true, subtree: true })
    })
    await claimButton(phone).click()
    await watchAd(phone)
    await expect(phone.front).toContainText('You earned 5 PTS')
    await phone.open('RewardedVideoStreakFullScreen')
    await expect(phone.front).toContainText('Earn 5 PTS')
    expect(await page.evaluate(() => (window as { wrongTexts?: string[] }).wrongTexts)).toEqual([])
  })
}

test('while the partner is silent the page waits, then offers the fallback, and a late ad still counts', async ({
  phone,
  page,
}) => {
  await page.clock.install()
  await phone.always(LOAD, 'silence')
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('RewardedVideoFullScreen')
  await expect(phone.front).toContainText('Ad Rewards')
  await expect(phone.front.getByRole('progressbar')).toBeVisible()
  await expect(phone.front).not.toContainText('Come back tomorrow')

  await expect.poll(() => phone.callsTo(LOAD)).toHaveLength(1)
  await page.clock.fastForward(30_000)
  await expect(fallbackDialog(phone)).toContainText('Claim 5 PTS')
  await phone.back()
  await expect(fallbackDialog(phone)).toBeHidden()
  await expect(phone.front).toContainText('Come back tomorrow for more ad rewards!')

  await phone.emit('LevelPlayRewardedAd.onAdLoaded')
  await expect(card(phone, 'Daily Ad Reward')).toContainText('left')
})

test('without an ad a failed fallback claim can be repeated, and after a return there are videos', async ({
  phone,
  server,
}) => {
  await phone.next(LOAD, 'noFill')
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  server.next(FALLBACK, 500)
  await claimButton(phone).click()
  await readOpenOutcome(phone, 'your reward may have been paid already')
  await claimButton(phone).click()
  await expect(phone.front).toContainText('1 Day Streak!')
  await button(phone, 'Close').click()
  await expect(streakCard(phone)).toHaveText('Daily Ad Streak2 videos remaining')
  await expectBalance(phone, 4205)

  await leaveAndReturn(phone)
  await expect(claimButton(phone)).toBeVisible()
})

test('a fallback reward whose answer is lost shows up, and is not offered again', async ({ phone, server }) => {
  await phone.always(LOAD, 'noFill')
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  server.next(FALLBACK, 'lost')
  await claimButton(phone).click()
  await expect(phone.front).toContainText('1 Day Streak!')
  await button(phone, 'Close').click()
  await expect(streakCard(phone)).toHaveText('Daily Ad Streak2 videos remaining')
  await expectBalance(phone, 4205)
})

for (const wasReadBefore of [false, true]) {
  test(`a streak that cannot be read is neither none nor that of an earlier day (read then: ${wasReadBefore})`, async ({
    phone,
    server,
    page,
  }) => {
    if (!wasReadBefore) server.always('GET /video/streak', 500)
    await phone.start({ user: 'ann' })
    await expectFeed(phone)
    if (wasReadBefore) {
      await expect(streakCard(phone)).toContainText('Start a streak to earn big')
      server.always('GET /video/streak', 500)
      await page.clock.setSystemTime(Date.now() + DAY)
      await leaveAndReturn(phone)
    }
    await expect(streakCard(phone)).toContainText('Watch daily to earn more')
    await claimButton(phone).click()
    await watchAd(phone)
    await expect(phone.front).toContainText('Success!You earned 5 PTS')
    await phone.open('RewardedVideoStreakFullScreen')
    await expect(phone.front).toContainText("We couldn't load your streak.")
    await expect(card(phone, 'Day Streak')).toContainText('–')
    await expect(card(phone, 'Points Earned')).toContainText(wasReadBefore ? '0' : '–')
  })
}

test("the streak page never shows a gap while a new day's streak is read", async ({ phone, server, page }) => {
  await phone.start({ user: 'ann' })
  await phone.open('RewardedVideoStreakFullScreen')
  await expect(card(phone, 'Day Streak')).toContainText('0')
  server.always('GET /video/streak', 'silent')
  await page.clock.setSystemTime(Date.now() + DAY)
  await leaveAndReturn(phone)
  await expect(card(phone, 'Day Streak')).toContainText('–')
  await expect(phone.front.getByTestId('task-skeleton')).toBeVisible()
})

test('a refused fallback reward is not offered again that day, even after a restart', async ({ phone, server }) => {
  await phone.always(LOAD, 'noFill')
  await phone.start({ user: 'ann' })
  await phone.open('RewardedVideoFullScreen')
  server.next(FALLBACK, { status: 400, body: { error: 'Claimed', alreadyClaimed: true } })
  await fallbackDialog(phone).getByRole('button', { name: 'Claim Reward' }).click()
  await expect
    .poll(() => phone.events('[RewardedVideo] Fallback Claim Error'))
    .toMatchObject([{ error: 'Claimed', alreadyClaimed: true }])
  await expect(fallbackDialog(phone)).toBeHidden()

  await expect.poll(() => phone.page.evaluate(() => JSON.stringify(localStorage))).toContain('fallbackUsedOn')
  await phone.page.addInitScript((load) => (window.chosenOutcomes = [['always', load, 'noFill']]), LOAD)
  await phone.restart()
  await expect(streakCard(phone)).toHaveText('Daily Ad StreakStart a streak to earn big')
})

test('a store visit waits through the opt-in and a missing ad, and is used up by its video', async ({
  phone,
  server,
}) => {
  const ann = server.account('ann')
  tasksOf(ann).incomplete = []
  consentsOf(ann).personalized_ads = false
  await phone.always(LOAD, 'noFill')
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.page.evaluate(() => {
    const payload = { date: new Date().toISOString(), merchantName: 'Blue Door' }
    window.app.store.dispatch({ type: 'video/addLocationVideoReward', payload })
  })
  const deck = phone.front.getByRole('region', { name: 'Claims' })
  await deck.getByRole('button', { name: 'Claim', exact: true }).click()
  await button(phone, 'Turn On Data Dividends').click()
  await button(phone, 'Watch Videos').click()
  await phone.expectRoute('TaskList')
  await expect
    .poll(() => phone.events('[RewardedVideo] Rewarded Video not available'))
    .toMatchObject([{ placement: 'Location_Reward' }])

  await phone.emit('LevelPlayRewardedAd.onAdLoaded')
  await phone.always(LOAD, 'loaded')
  await expect(deck).toHaveAttribute('aria-busy', 'false')
  await deck.getByRole('button', { name: 'Claim', exact: true }).click()
  await watchAd(phone)
  await expect(phone.front).toContainText('You just claimed 10 PTS from your Blue Door visit!')
  await expect(card(phone, 'Daily Ad Reward')).toBeVisible()
  await button(phone, 'Close').click()
  await expect(deck.getByText('All PTS claimed')).toBeVisible()
  await expectBalance(phone, 4210)
})

test('a barred user sees no streak card, no videos and no surveys', async ({ phone, server }) => {
  server.account('ann').user.bannedFeatures = ['Levelplay', 'TapResearch', 'Bitlabs']
  await phone.start({ user: 'ann', experiments: { EMBEDDED_SURVEYS: 'first5' } })
  await expectFeed(phone)
  await expect(phone.front).not.toContainText(/Daily Ad Streak|Paid Surveys/)
  await phone.open('RewardedVideoFullScreen')
  await expect(phone.front).toContainText('Come back tomorrow')
  expect(await phone.callsTo('LevelPlay.init')).toEqual([])
})
