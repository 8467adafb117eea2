import { consentsOf } from '../server/api/consents'
import { exampleGameId } from '../server/api/exampleOffers'
import { offersOf } from '../server/api/offers'
import { expect, test, type PhoneDriver } from './support/journey'
import { buttonWith, goBack } from './support/pageSteps'

const offerRows = (phone: PhoneDriver) => buttonWith(phone, /\d PTS Play/)
const walls = (phone: PhoneDriver) => buttonWith(phone, /Dedud Ired|Raroz Urud/)

const goalReached = {
  type: 'offer_wall_native',
  amount: 600,
  description: 'Gem Lagoon',
  userNativeOfferEarning: {
    NativeOfferId: exampleGameId('Gem Lagoon'),
    NativeOffer: { type: 'game', name: 'Gem Lagoon', multiGoal: true },
    NativeOfferGoal: { displayName: 'Reach level 25', goalNumber: 2 },
  },
}
const wallGoal = { type: 'offer_wall_besitos', amount: 350, description: 'Moon Garden' }
const purchase = { type: 'transaction', amount: 15, retailer: 'target', Transaction: { merchantName: 'Pixel Arcade' } }

test('after a game goal: the next goal, the way back into the game, and other games', async ({ phone }) => {
  await phone.start({ user: 'ben', experiments: { NATIVE_OFFERS: 'test' } })
  await phone.open('ClaimFeedGamesOffersSuccess', { task: goalReached })

  await expect(phone.front).toContainText('You just claimed 600 pts for "Reach level 25." in Gem Lagoon.')
  await expect(phone.front).toContainText('Next Up: Reach level 40Hit the next goal to earn 1,800 pts')
  await expect(offerRows(phone)).toHaveCount(4)
  await expect(buttonWith(phone, /Gem Lagoon|Comet Courier/)).toHaveCount(0) // the claimed one, and one he has started
  await expect(walls(phone)).toHaveCount(0)

  await buttonWith(phone, 'Keep Playing').click()
  await expect
    .poll(() => phone.callsTo('AddressOpener.open'))
    .toEqual([[expect.stringContaining('sub5=claimfeedsuccess')]])
  expect(await phone.events('[NativeOffers] Link CTA clicked')).toMatchObject([{ offerName: 'Gem Lagoon' }])
})

test('streak, playtime and gaming purchase each lead on to games, and the cross to Home', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS: 'test', GAMING_WEEKLY_STREAK: 'test' } })
  await phone.open('ClaimFeedGamesOffersSuccess', { task: wallGoal })
  await expect(phone.front).toContainText('You just claimed 350 pts for completing a goal in Moon Garden.')
  await expect(offerRows(phone)).toHaveCount(4)

  offersOf(server.account('ann')).weeklyStreak.weekStreak = 4
  await phone.open('ClaimFeedGameStreakSuccess', { task: { amount: 200, description: 'Week 4 Streak' } })
  await expect(phone.front).toContainText('Week 4 Streak !You earned 200 pts.Next Up: Week 5')
  await expect(phone.front).toContainText('W4+200 ptsW5+250 pts')
  await expect(offerRows(phone)).toHaveCount(2)

  await phone.open('ClaimFeedGameSuccess', { task: purchase })
  await expect(phone.front).toContainText('You just claimed 15 pts from Pixel Arcade.')
  await expect(offerRows(phone)).toHaveCount(4)
  await buttonWith(phone, 'Close').click()
  await phone.expectRoute('TaskList')

  const task = { type: 'android_apps_usage_daily', amount: 5, description: 'Weather' }
  await phone.open('ClaimFeedPlaytimeDailySuccess', { task })
  await expect(phone.front).toContainText('You claimed 5 pts for using Weather.')
  await offerRows(phone).first().click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect(await phone.events('[NativeOffers] List Item CTA clicked')).toMatchObject([{ source: 'playtimedailysuccess' }])
  await phone.back()
  await buttonWith(phone, 'View All').click()
  await phone.expectRoute('Gaming')
})

test('without games of our own the walls stand in; Android needs consent and usage access', async ({
  phone,
  server,
}) => {
  const ann = server.account('ann')
  offersOf(ann).offers = []
  consentsOf(ann).app_usage_data_playtime_rewards = true
  await phone.start({ user: 'ann', os: 'android' })
  await phone.page.waitForFunction(
    () => window.app.store.getState().policyAuthorization.app_usage_data_playtime_rewards,
  )
  await phone.open('ClaimFeedGameSuccess', { task: purchase })

  await phone.always('PackageStats.checkUsageStatsPermission', 'notGranted')
  await buttonWith(phone, 'Raroz Urud').click()
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  await phone.back()

  await phone.always('PackageStats.checkUsageStatsPermission', 'granted')
  await phone.next('Adjoe.showCatalog', 'failure')
  await buttonWith(phone, 'Dedud Ired').click()
  await expect.poll(() => phone.events('[Offerwall] AdJoe Error')).toHaveLength(1)

  await buttonWith(phone, 'Raroz Urud').click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[expect.stringMatching(`/${ann.user.id}$`)]])
})

test('the invitation to location rewards gives way to their set-up; without a task there is no success', async ({
  phone,
}) => {
  await phone.start({ user: 'ann' })
  await phone.open('ClaimFeedLocationRewardSuccess', { task: { ...purchase, Transaction: { merchantName: null } } })
  await expect(phone.front).toContainText('You just claimed 15 pts from .Double dip target pts with Location Rewards')
  await buttonWith(phone, 'Activate Location Rewards').click()
  await phone.expectRoute('LocationRewardsStart')
  await goBack(phone)
  await phone.expectRoute('TaskList')

  await phone.open('ClaimFeedGameStreakSuccess')
  await expect
    .poll(() => phone.events('View TaskList'))
    .toContainEqual(expect.objectContaining({ from: 'ClaimFeedGameStreakSuccess' }))
  expect(await phone.callsTo('Sentry.captureException')).toEqual([])
})
