import { TEXTED_CODE } from '../../server/api/session'
import type { OS } from '../../src/utils/platform'
import { sendCode, sendNumber } from './accountSteps'
import { tickAll } from './consentSteps'
import { card, expectFeed, pressOnCard } from './feedSteps'
import { openFromSidebar, tabButton } from './frameSteps'
import { expect, type PhoneDriver } from './journey'
import { answer, NOTIFICATIONS, passLocationSteps } from './locationSteps'
import { onboardingDriver } from './onboardingSteps'
import { press } from './pageSteps'
import { acceptAndContinue, answerSignIn } from './shopSteps'

// These steps only tap and type: none opens a page by its route or chooses an outcome beforehand.

export const NEWCOMER = { number: '+12025550142', inbox: 'inbox@gmail.example', chat: 'chat@example.com' }

export const pressRow = (phone: PhoneDriver, name: RegExp) => phone.front.getByRole('button', { name }).first().click()

export const pressInDialog = ({ page }: PhoneDriver, dialog: string, name: string) =>
  page.getByRole('dialog', { name: dialog }).getByRole('button', { name, exact: true }).click()

/** From the launch screen. */
export async function signIn(phone: PhoneDriver, number: string) {
  const start = phone.front.getByRole('button', { name: 'Get Started' })
  const next = phone.front.getByRole('button', { name: 'Next slide' })
  await expect(async () => {
    // On a busy machine a click can time out although it has worked.
    if (await phone.front.getByRole('textbox', { name: 'Phone Number' }).isVisible()) return
    if (!(await start.isVisible())) await next.click({ timeout: 1000 })
    await start.click({ timeout: 1000 })
  }).toPass({ timeout: 30_000 })
  await sendNumber(phone, number)
  await sendCode(phone)
}

/** Signs up with Ann's referral code, and says yes to everything: a card, location, app usage, Data Dividends. */
export async function signUpAndOnboard(phone: PhoneDriver, os: OS) {
  const { field, giveName, choose, type, sees } = onboardingDriver(phone)
  await signIn(phone, NEWCOMER.number)
  await field('Referral Code').fill('ANN1001')
  await expect(phone.front.getByText('Referred by Ann Lee')).toBeVisible()
  await giveName()
  if (os === 'ios') await answer(phone, 'track', 'Allow')
  await press(phone, 'Continue')
  await choose('How do you want to earn and save?', 'Shop as usual')
  await type('ZIP Code', '02134')
  await type('Date of Birth', '05041990')
  await choose("What's your gender?", 'Female')
  await choose('What ethnicity best describes you?', 'Asian')
  await choose('Who lives in your household?', 'My kid(s) and I')
  await choose('How many children do you have?', 'None')
  await choose('Do you have a car?', 'Yes')
  await choose('What is your annual household income?', '$200,000 or more')
  await choose("How's your credit score?", 'Poor (<510)')
  await choose('How did you first hear about Zuvi?', 'Reddit')

  await press(phone, 'Link Cards & Purchases')
  await pressInDialog(phone, 'Link a card', 'Link the card')
  await press(phone, 'Continue', 'Enable Notifications')
  await answer(phone, NOTIFICATIONS, 'Allow')
  await press(phone, 'Start Earning')
  await passLocationSteps(phone, os === 'ios' ? 'ios13' : 'android11')
  if (os === 'android') {
    await press(phone, 'Start Earning', 'Allow Permission')
    await phone.page.getByRole('switch', { name: 'Permit usage access' }).click()
    await pressInDialog(phone, 'Usage access', 'Back to Zuvi')
    await press(phone, 'Allow Permission')
    await sees('Screen time linked! Claim your first app rewards')
    for (const reward of ['Marble Maze', 'Skyline Weather']) {
      // A press is ignored while the claim before it is being sent.
      await expect(async () => {
        await pressOnCard(phone, reward, 'Claim')
        await expect(card(phone, reward)).toBeHidden({ timeout: 3000 })
      }).toPass({ timeout: 30_000 })
    }
    await press(phone, 'Continue')
  }
  await press(phone, 'Get Data Dividends', 'Finish')
  await expectFeed(phone)
}

/** Links an inbox, ChatGPT, health data and a shop of each receipt partner on the Accounts tab, and returns to Home. */
export async function linkEverySource(phone: PhoneDriver) {
  await openFromSidebar(phone, 'Linked Accounts')
  await pressRow(phone, /^Gmail/)
  await press(phone, 'Sign In With Gmail')
  await pressInDialog(phone, 'Sign in to Gmail', 'Sign in')
  await press(phone, 'Skip For Now')

  await pressRow(phone, /^ChatGPT/)
  await press(phone, 'Sign In With ChatGPT')
  await expect(phone.front.getByRole('checkbox')).toHaveCount(3)
  await tickAll(phone)
  await press(phone, 'Agree & Continue')
  await pressInDialog(phone, 'Sign in to ChatGPT', 'Sign in')
  await press(phone, 'Done')

  await pressRow(phone, /^(Apple Health|Google Fit)/)
  await press(phone, 'Continue', 'Connect')
  await phone.page
    .getByRole('dialog')
    .getByRole('button', { name: /^(Turn On All|Allow)$/ })
    .click()
  await press(phone, 'Done')

  for (const shop of ['Amazon', 'Target']) {
    await pressRow(phone, new RegExp(`^${shop}`))
    await acceptAndContinue(phone)
    await answerSignIn(phone, shop)
    await press(phone, 'Done')
  }
  await phone.expectRoute('CardLinkSettings')
  await tabButton(phone, 'Home').click()
  await expectFeed(phone)
}

export async function scanReceipt(phone: PhoneDriver, os: OS) {
  await phone.page.getByRole('button', { name: 'Scan a receipt', exact: true }).click()
  if (os === 'android') await answer(phone, 'camera', 'Allow')
  await pressInDialog(phone, 'Receipt scanner', 'Scan a receipt')
  await phone.expectRoute('ReceiptScanSuccess')
  await press(phone, 'Close')
}

/** From the earnings page, and back to it. */
export async function cashOutToPayPal(phone: PhoneDriver, address: string) {
  await press(phone, 'Cash Out')
  await pressOnCard(phone, 'PayPal', 'Select')
  await phone.front.getByRole('checkbox').click()
  await press(phone, 'Begin Cash Out')
  await phone.front.getByLabel('Email', { exact: true }).fill(address)
  await phone.front.getByLabel('Confirm Email').fill(address)
  await press(phone, 'Continue')
  await phone.front.getByLabel('Code').fill(TEXTED_CODE)
  await press(phone, 'Verify')
  await pressInDialog(phone, 'In-app browser', 'Close')
  // On a slow machine the payout link has reopened by now and covers the buttons.
  await phone.front.getByRole('button', { name: 'Finish' }).dispatchEvent('click')
  await phone.expectRoute('CashoutRokt')
  await phone.front.getByRole('button', { name: 'Close' }).last().dispatchEvent('click')
  await phone.expectRoute('Earnings')
}
