import { row, SECTIONED, startAtAccounts, storeOnPhone } from './support/accountsTabSteps'
import { sendCode, sendNumber } from './support/accountSteps'
import { giveEmail, toEmailPage } from './support/cashoutSteps'
import { backToFeed, card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { openedLinks, openGame, startButton } from './support/offerSteps'
import { button, buttonWith, goBack, openLink, press } from './support/pageSteps'
import { acceptAndContinue, answerSignIn, breakShop, linkShop, WITH_ROVER } from './support/shopSteps'
import { grantPlaytime } from './support/usageGateSteps'

const ANN = '2133734253'

const answerLate = (phone: PhoneDriver) => phone.emit('Phone.lateAnswers')

/** Long enough for whatever would wrongly follow an answer. */
const settle = ({ page }: PhoneDriver) => page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)))

for (const os of ['ios', 'android'] as const) {
  test.describe(os, () => {
    test('a fallback reward that is paid late is a message over the cash-out, not a page', async ({
      phone,
      server,
    }) => {
      await phone.always('LevelPlayRewardedAd.loadAd', 'noFill')
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      const release = server.hold('POST /video/fallback')
      await card(phone, 'Daily Ad Streak').getByRole('button', { name: 'Claim' }).click()
      await expect(card(phone, 'Daily Ad Streak').getByRole('progressbar')).toBeVisible()

      await phone.open('Cashout')
      await phone.expectRoute('CashoutLandingPage')
      release()
      await expect(phone.page.getByRole('alert')).toContainText('You earned 5 PTS')
      await phone.expectRoute('CashoutLandingPage')
    })

    test('a shop that is unlinked late closes no page that has come to the front', async ({ phone }) => {
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      await linkShop(phone, 'target', 'Target')
      await linkShop(phone, 'kroger', 'Kroger')
      await breakShop(phone, 'target')

      await phone.open('LinkAccountStartNew', { retailerId: 'target' })
      await phone.next('Microblink.unlinkRetailer', 'late')
      await press(phone, 'Remove Target Account Link')
      await phone.open('Earnings')
      await answerLate(phone)
      await expect.poll(() => phone.events('Unlink Retailer Result')).toHaveLength(1)
      await settle(phone)
      await phone.expectRoute('Earnings')

      await backToFeed(phone)
      await phone.open('UnlinkRetailer', { retailer: 'kroger', userId: 1001 })
      await phone.next('Microblink.unlinkRetailer', 'late')
      await press(phone, 'Yes, unlink account')
      await phone.open('Earnings')
      await answerLate(phone)
      await expect.poll(() => phone.events('Unlink Retailer Result')).toHaveLength(2)
      await settle(phone)
      await phone.expectRoute('Earnings')
      // Its question has been answered by then.
      await goBack(phone)
      await phone.expectRoute('CardLinkSettings')
    })

    test("a shop's sign-in does not open once its page was left", async ({ phone }) => {
      await phone.next('Rover.configure', 'late')
      await phone.start({ user: 'ann', os, experiments: WITH_ROVER })
      await expectFeed(phone)
      await phone.open('LinkAccountStartNew', { retailerId: 'amazon' })
      await acceptAndContinue(phone)
      await phone.open('Earnings')
      await answerLate(phone)
      await settle(phone)
      await phone.expectRoute('Earnings')
      expect(await phone.callsTo('Rover.collect')).toEqual([])
    })

    test('"Done" after a shop link is one step, and a link that comes at once keeps its page', async ({ phone }) => {
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      await phone.open('LinkAccountStartNew', { retailerId: 'target' })
      await acceptAndContinue(phone)
      await answerSignIn(phone, 'Target')
      await phone.expectRoute('AutoSyncWarning')
      await press(phone, 'Done')
      await openLink(phone, 'referrals')
      await settle(phone)
      await phone.expectRoute('Referrals')
      await goBack(phone)
      await phone.expectRoute('TaskList')
    })

    test('the consent pages are gone once the repair that asked for them has begun', async ({ phone }) => {
      await storeOnPhone(phone, { linkedRetailers: { target: { status: 'ERROR', hasEverLinked: true } } })
      await startAtAccounts(phone, { user: 'ben', os, experiments: SECTIONED })
      await row(phone, 'Target Verify connection').click()
      await press(phone, 'Reverify Account', 'Turn On Data Dividends', 'Scan Receipts')
      await answerSignIn(phone, 'Target')
      await press(phone, 'Done')
      await phone.expectRoute('CardLinkSettings')
    })

    test('card linking that cannot load is no dialog over the page that follows', async ({ phone, server }) => {
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      server.always('GET /plaid/link', 400)
      const release = server.hold('GET /plaid/link')
      await phone.open('LinkBank')
      await expect.poll(() => server.calls('GET /plaid/link')).toHaveLength(1)
      await phone.open('Cashout')
      await phone.expectRoute('CashoutLandingPage')
      release()
      await settle(phone)
      await expect(phone.page.getByText('Unable to link account')).toBeHidden()
    })

    test('a code that could not be sent is no dialog over the page that follows', async ({ phone, server }) => {
      await phone.start({ user: 'ann', os })
      await phone.open('PhoneUpdate')
      const release = server.hold('POST /user/validatePhoneUpdate')
      server.next('POST /user/validatePhoneUpdate', 'lost')
      await sendNumber(phone, '4155550123')
      await expect.poll(() => server.calls('POST /user/validatePhoneUpdate')).toHaveLength(1)

      await toEmailPage(phone)
      server.next('POST /cashout/send2FA', 'lost')
      const releaseCashout = server.hold('POST /cashout/send2FA')
      await giveEmail(phone)
      await expect.poll(() => server.calls('POST /cashout/send2FA')).toHaveLength(1)
      await phone.open('EditProfile')
      release()
      releaseCashout()
      await settle(phone)
      await expect(phone.page.getByRole('alertdialog')).toBeHidden()
      await phone.expectRoute('EditProfile')
    })

    test('a link that was opened signed out is followed after the sign-in', async ({ phone }) => {
      await phone.start({ os })
      await openLink(phone, 'earnings')
      for (let taps = 0; taps < 4; taps++) await button(phone, 'Next slide').click()
      await press(phone, 'Get Started')
      await sendNumber(phone, ANN)
      await sendCode(phone)
      await phone.expectRoute('Earnings')
    })

    test('no browser opens over a page that came to the front while its address was fetched', async ({
      phone,
      server,
    }) => {
      grantPlaytime(server)
      await phone.always('AddressOpener.open', 'opened')
      await phone.start({ user: 'ann', os, experiments: { NATIVE_OFFERS: 'test', WEB_NATIVE_OFFERS: 'viewAll' } })
      await expectFeed(phone)

      async function leaveAfter(tap: () => Promise<void>) {
        await phone.next('AdvertisingId.read', 'late')
        const calls = (await phone.callsTo('AdvertisingId.read')).length
        await tap()
        await expect.poll(async () => (await phone.callsTo('AdvertisingId.read')).length).toBeGreaterThan(calls)
        await phone.open('Cashout')
        await answerLate(phone)
        await settle(phone)
        expect(await openedLinks(phone)).toEqual([])
        await phone.expectRoute('CashoutLandingPage')
        await backToFeed(phone)
      }

      await leaveAfter(() => buttonWith(phone, 'View All').first().click())
      await leaveAfter(async () => {
        await openGame(phone, 'Gem Lagoon')
        await startButton(phone).click()
      })
      if (os === 'ios') await leaveAfter(() => buttonWith(phone, 'Dedud Ired').click())
    })
  })
}
