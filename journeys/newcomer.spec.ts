import type { FrameLocator } from '@playwright/test'
import { cashoutOf } from '../server/api/cashout'
import { tasksOf } from '../server/api/tasks'
import { START_COHORTS } from '../server/startCohorts'
import { card, expectBalance, expectFeed, pressOnCard, routeInFront } from './support/feedSteps'
import { tabButton } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import {
  cashOutToPayPal,
  linkEverySource,
  NEWCOMER,
  pressInDialog,
  pressRow,
  scanReceipt,
  signUpAndOnboard,
} from './support/newcomerSteps'
import { press } from './support/pageSteps'
import { surveyPage } from './support/partnerSteps'

const pill = ({ page }: PhoneDriver) => page.getByRole('button', { name: /^[\d,]+ PTS$/ })
const deck = ({ front }: PhoneDriver) => front.getByRole('region', { name: 'Claims' })

async function submitSurvey(phone: PhoneDriver, form: FrameLocator) {
  await form.getByRole('button', { name: 'Submit', exact: true }).click()
  await press(phone, 'Continue')
}

/** What the user does on the page that a claim opens. The other claims open none. */
const AFTER_CLAIM: Record<string, (phone: PhoneDriver) => Promise<void>> = {
  'Introduction Survey': (phone) => submitSurvey(phone, surveyPage(phone).getByTitle('Form').contentFrame()),
  'Snack habits': (phone) => submitSurvey(phone, surveyPage(phone)),
  'Zuvi Survey': (phone) => press(phone, 'Not sure yet', 'No Comment', 'Continue'),
  'Gem Lagoon': (phone) => press(phone, 'Close'),
  Target: (phone) => press(phone, "I'll do this later"),
}

/** Claims from the top of the deck until this many are claimed, and expects no more. */
async function claimAll(phone: PhoneDriver, count: number) {
  const top = deck(phone).getByRole('group').first()
  for (let claimed = 0; claimed < count; claimed++) {
    await expect(deck(phone).getByRole('button', { name: 'Skip' })).toBeVisible()
    await expect(deck(phone)).toHaveAttribute('aria-busy', 'false')
    const title = (await top.getAttribute('aria-label'))!
    await deck(phone).getByRole('button').last().click()
    await Object.entries(AFTER_CLAIM).find(([name]) => title.includes(name))?.[1](phone)
    await expectFeed(phone)
    await expect(deck(phone).getByRole('group', { name: title })).toBeHidden()
  }
  await expect(deck(phone)).toContainText('All PTS claimed')
}

async function completeInBrowser(phone: PhoneDriver, ...steps: string[]) {
  const site = phone.page.getByRole('dialog', { name: 'System browser' }).locator('iframe').contentFrame()
  for (const name of steps.length > 0 ? steps : ['Complete the offer']) {
    const answer = phone.page.waitForResponse(
      (response) => response.request().isNavigationRequest() && response.request().method() === 'POST',
    )
    await site.getByRole('button', { name }).click()
    await answer
  }
  await pressInDialog(phone, 'System browser', 'Back to Zuvi')
}

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a new user earns in every way by tapping, and cashes it all out`, async ({ phone, server }) => {
    test.setTimeout(400_000)
    await phone.start({ os, experiments: START_COHORTS })
    await signUpAndOnboard(phone, os)
    const account = server.accounts.byPhoneNumber(NEWCOMER.number)!
    let total = 0

    /** Back on Home, the server has paid this much more, and the header shows its balance. */
    async function expectEarned(points: number) {
      total += points
      await expectFeed(phone)
      await expect.poll(() => account.user.points).toBe(total)
      await expect(pill(phone)).toHaveText(`${total.toLocaleString('en-US')} PTS`)
    }

    await expectEarned(300 + (os === 'android' ? 15 : 0))
    for (const name of ['Your Daily Savings', 'Daily Earnings', 'Featured Game', 'Bank Fees', 'Your Savings']) {
      await expect(phone.front.getByRole('heading', { name, exact: true })).toBeVisible()
    }
    await expect(card(phone, 'Auto Insurance')).toBeVisible()
    await press(phone, 'Unlock Level 1')

    await test.step('linked sources, the referral that they qualify for, and the checklist', async () => {
      await linkEverySource(phone)
      await expectEarned(300 + 1000 + 100 + 100 + 50 + 250)
      // Health, an e-mail receipt, two purchases and three surveys; on Android a bonus sync too.
      await claimAll(phone, os === 'ios' ? 7 : 8)
      await expectEarned(10 + 3 + 15 + 5 + 100 + 300 + 20 + (os === 'ios' ? 0 : 10))
      await press(phone, 'Claim 100 pts', 'Start Level 2')
      await expectEarned(100)
    })

    await test.step('receipts', async () => {
      await scanReceipt(phone, os)
      await expectEarned(105)
      await pressOnCard(phone, 'Magic Receipts', 'Save Now')
      await press(phone, 'Redeem Offers')
      await pressInDialog(phone, 'Magic Receipts', 'Redeem an offer')
      await pressInDialog(phone, 'Did you add an offer?', 'Got it')
      await press(phone, 'Close')
      await expectEarned(1000)
    })

    await test.step('a video and partner surveys', async () => {
      await pressOnCard(phone, 'Daily Ad Streak', 'Claim')
      await pressInDialog(phone, 'LevelPlay', 'Watch to the end')
      await press(phone, 'Close')
      await expectEarned(5)
      await pressOnCard(phone, 'Highest Qualification Surveys', 'Start')
      await pressInDialog(phone, 'TapResearch', 'Complete a survey')
      await expectEarned(250)
      await pressOnCard(phone, '4 minute survey', 'Start')
      await surveyPage(phone).getByRole('button').click()
      await surveyPage(phone).getByText('You have earned 180 points').waitFor()
      await press(phone, 'Close')
      await expectEarned(180)
    })

    await test.step('a game and the walls', async () => {
      await tabButton(phone, 'Gaming').click()
      await pressRow(phone, /Dedud Ired/)
      await (os === 'ios' ? completeInBrowser(phone) : pressInDialog(phone, 'adjoe Playtime', 'Play a game'))
      await pressRow(phone, /^Gem Lagoon/)
      await pressRow(phone, /^Earn .* PTS$/)
      await completeInBrowser(phone, 'Complete this goal')
      await press(phone, 'Close')
      await tabButton(phone, 'Home').click()
      await claimAll(phone, 2)
      await expectEarned(250 + 400)

      await phone.front.getByRole('button', { name: 'View All' }).last().click()
      await pressOnCard(phone, 'RevU Offers', 'Start')
      await completeInBrowser(phone)
      await press(phone, 'Close')
      await expectEarned(600)
    })

    await test.step('cashback, through its promotion', async () => {
      // The promotions take turns, and a tap counts only while they stand still. One that counts may still time out.
      await expect(async () => {
        if ((await routeInFront(phone)).name === 'TaskList')
          await phone.front.getByRole('button', { name: 'Promotion: boosts' }).click({ timeout: 1000 })
        await expect.poll(() => routeInFront(phone), { timeout: 5000 }).not.toMatchObject({ name: 'TaskList' })
      }).toPass({ intervals: [0], timeout: 60_000 })
      await pressOnCard(phone, 'Stride Shoes', 'Boost')
      await pressInDialog(phone, 'Boost', 'Boost using this link')
      await pressInDialog(phone, 'Boost', 'Continue to Stride Shoes')
      await completeInBrowser(phone, 'Place an order', 'End the return period')
      await pressInDialog(phone, 'Boost', 'Got it')
      await press(phone, 'Close')
      await claimAll(phone, 1)
      await expectEarned(2560)
    })

    await pill(phone).click()
    await cashOutToPayPal(phone, 'pay@example.com')
    expect(cashoutOf(account).cashouts).toMatchObject([{ amount: -total, receiver: 'pay@example.com' }])
    await expectBalance(phone, 0)
    expect(
      tasksOf(account).history.reduce((sum, { amount }) => sum + amount, 0),
      'the history adds up',
    ).toBe(0)
  })
}
