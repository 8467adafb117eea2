import { row, SECTIONED, startAtAccounts } from './support/accountsTabSteps'
import { failureFlash, pressTwice, stopClock } from './support/accountSteps'
import { card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { answer } from './support/locationSteps'
import { onboardingDriver } from './support/onboardingSteps'
import { button, dialog, goBack, press } from './support/pageSteps'

const LOAD = 'LevelPlayRewardedAd.loadAd'
const SLOW = /longer than usual/

const HEALTH = {
  ios: { type: 'AppleHealth', path: 'applehealth', row: 'Apple Health Error' },
  android: { type: 'GoogleFit', path: 'googlefit', row: 'Google Fit' },
}

const wait = ({ page }: PhoneDriver, seconds = 8) => page.clock.fastForward(seconds * 1000)

for (const os of ['ios', 'android'] as const) {
  test.describe(os, () => {
    test.beforeEach(({ page }) => page.clock.install())

    test('the health unlink says when it is refused or slow, and can be left', async ({ phone, server }) => {
      const { type, path, row: source } = HEALTH[os]
      await phone.always('GoogleFit.authorise', 'refused')
      await startAtAccounts(phone, { user: 'eve', os, experiments: SECTIONED })
      server.next(`POST /health/${path}/disconnect`, 400)
      await row(phone, source).click()
      await press(phone, 'Unlink')
      await expect(failureFlash(phone)).toBeVisible()

      await phone.open(`${type}DeleteAccount`)
      server.hold(`POST /health/${path}/disconnect`)
      await press(phone, 'Yes, Unlink Account')
      await wait(phone)
      await expect(button(phone, 'Yes, Unlink Account')).toContainText(SLOW)
      await press(phone, 'No, Keep Earning Rewards')
      await phone.expectRoute('CardLinkSettings')
    })

    test('the buttons for the next ad say that it is loading, and start no second load', async ({ phone }) => {
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      await phone.always(LOAD, 'silence')
      await phone.open('RewardedVideoStreakFullScreen')
      await press(phone, 'Claim')
      await phone.page.getByRole('button', { name: 'Watch to the end' }).click()
      await expect(button(phone, 'Claim Bonus Ad')).toBeDisabled()
      const loads = (await phone.callsTo(LOAD)).length
      await wait(phone)
      await expect(button(phone, 'Claim Bonus Ad')).toContainText(SLOW)

      await goBack(phone)
      await card(phone, 'Bonus Ad').first().getByRole('button', { name: 'Loading' }).click()
      await expect.poll(() => phone.events('[RewardedVideo] Rewarded Video not available')).toHaveLength(1)
      expect(await phone.callsTo(LOAD)).toHaveLength(loads)
    })

    test('a receipt that is sent slowly can be left alone, and its reward is a message', async ({ phone, server }) => {
      await phone.start({ user: 'ann', os, permissions: { tracking: 'granted', camera: 'granted' } })
      await expectFeed(phone)
      const release = server.hold('POST /receipts/scan')
      await phone.open('ReceiptScanner')
      await expect(dialog(phone, 'Receipt scanner')).toBeVisible()
      await wait(phone)
      await dialog(phone, 'Receipt scanner').getByRole('button', { name: 'Scan a receipt', exact: true }).click()
      await expect.poll(() => server.calls('POST /receipts/scan')).toHaveLength(1)
      await expect(phone.front).not.toContainText(SLOW)
      await wait(phone)
      await expect(phone.front).toContainText(SLOW)
      await press(phone, 'Close')
      await phone.expectRoute('TaskList')
      release()
      await expect(phone.page.getByRole('alert')).toContainText(/you earned \d+ pts/)
      await phone.expectRoute('TaskList')
    })

    test('a permission check that fails is said on the location page, and can be repeated', async ({ phone }) => {
      const granted = { tracking: 'granted', location: 'granted', locationAlways: 'granted', notifications: 'granted' }
      await phone.start({ user: 'ann', os, permissions: granted as never })
      await expectFeed(phone)
      await phone.always('Permissions.check', 'failure')
      await phone.open('LocationRewardsStatus')
      await expect(phone.front).toContainText("We couldn't load your location rewards.")
      await phone.always('Permissions.check', 'silence')
      await phone.front.getByRole('link', { name: 'Try again' }).click()
      await wait(phone)
      await expect(phone.front).toContainText('Loading your location rewards is taking longer than usual.')
      await press(phone, 'Close')
      await phone.expectRoute('TaskList')
    })

    test('the unlink of ChatGPT is declined at once, and a survey wall opens at once', async ({ phone, server }) => {
      await phone.always('Branch.logCustomEvent', 'silence')
      await phone.start({ user: 'ann', os, experiments: { EMBEDDED_SURVEYS: 'first5' } })
      await expectFeed(phone)
      server.always('GET /chatgpt/links', 'silent')
      await phone.open('UnlinkChatGPTAccount', { item: { id: 1, email: 'ann@example.com', chatgptUserId: 'a' } })
      // Whatever waits for a limit of its own now waits for ever.
      await stopClock(phone)
      await press(phone, 'No, I want to keep earning rewards')
      await phone.expectRoute('TaskList')
      await phone.page.clock.runFor(1000)

      await press(phone, 'View More Bitlabs Surveys')
      await phone.expectRoute(os === 'ios' ? 'BitlabsWall' : 'BitLabSurveyWall')
    })

    test("a partner's page that does not load says so, and can be left", async ({ phone }) => {
      await phone.page.route('**/site/bitlabs/**', () => {})
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      await phone.open('BitlabsWall', { type: 'surveys' })
      await expect(phone.front.getByRole('progressbar', { name: 'Loading' })).toBeVisible()
      await wait(phone)
      await expect(phone.front).toContainText(SLOW)
      await press(phone, 'Close')
      await phone.expectRoute('TaskList')
    })

    test('the credit form says that its partner is slow, also after two presses', async ({ phone, server }) => {
      await phone.start({ user: 'ann', os })
      await expectFeed(phone)
      await phone.open('CreditBoost')
      await press(phone, 'Get Started')
      const field = (name: string) => phone.front.getByRole('textbox', { name })
      await field('Address Line 1').fill('1 Main St')
      await field('City').fill('Reno')
      await press(phone, 'State', 'NV')
      await field('Zip Code').fill('89501')
      server.hold('POST /experian/fetchToken')
      await pressTwice(button(phone, 'Continue'))
      await expect.poll(() => server.calls('POST /experian/fetchToken')).toHaveLength(1)
      await wait(phone)
      await expect(button(phone, 'Continue')).toContainText(SLOW)
      await press(phone, 'Back')
      await phone.expectRoute('CreditBoostHowItWorks')
    })
  })
}

test('the time that a system prompt takes is no slow answer', async ({ phone, server }) => {
  await phone.page.clock.install()
  await phone.start({ user: 'cleo', permissions: {} })
  await onboardingDriver(phone).giveName()
  await expect(phone.page.getByRole('alertdialog')).toBeVisible()
  await wait(phone)
  server.hold('POST /notification/storeADID')
  await answer(phone, 'track', 'Allow')
  await expect(button(phone, 'Next')).toHaveAttribute('aria-busy', 'true')
  await expect(button(phone, 'Next')).not.toContainText(SLOW)
})
