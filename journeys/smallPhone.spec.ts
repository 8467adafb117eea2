import { inboxesOf } from '../server/api/linking'
import { expect, test } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'
import { heading } from './support/pageSteps'

test.use({ viewport: { width: 360, height: 640 } })

test('every answer is in sight, and the page shows that small print follows', async ({ phone }) => {
  const { jumpTo, choice } = onboardingDriver(phone)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingEthnicity')
  await expect(choice('Other')).toBeInViewport({ ratio: 1 })
  await expect(phone.front.getByTestId('more-below')).toBeVisible()

  await phone.front.getByText('Privacy Policy').scrollIntoViewIfNeeded()
  await expect(phone.front.getByTestId('more-below')).toBeHidden()
})

test('a page fades out above its buttons until its end, and Home until it is scrolled', async ({ phone }) => {
  const fade = phone.front.getByTestId('more-below')
  await phone.start({ user: 'ann' })
  await expect(fade).toBeVisible()
  await phone.front.getByText('Your Daily Savings').hover()
  await phone.page.mouse.wheel(0, 50)
  await expect(fade).toBeHidden()
  await phone.page.mouse.wheel(0, -50)
  await expect(phone.front.getByText('Your Daily Savings')).toBeInViewport({ ratio: 1 })
  await expect(fade).toBeHidden()

  await phone.open('BillNegotiation')
  await expect(fade).toBeVisible()
  const { y, height } = (await fade.boundingBox())!
  const button = await phone.front.getByRole('button', { name: 'Continue' }).boundingBox()
  expect(y + height).toBeLessThanOrEqual(button!.y)
  await phone.front.getByText('Northwind Mobile').scrollIntoViewIfNeeded()
  await phone.front.getByText('Northwind Mobile').hover()
  await phone.page.mouse.wheel(0, 500)
  await expect(fade).toBeHidden()
})

test('the confetti of a success page scrolls with its picture', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.open('RewardedVideoStreakSuccess', { placement: 'Home_Screen' })
  const title = heading(phone, /Day Streak!/)
  await title.hover()
  const tops = () =>
    Promise.all([title, phone.front.getByTestId('celebration')].map(async (part) => (await part.boundingBox())!.y))
  const [titleTop, confettiTop] = await tops()
  await phone.page.mouse.wheel(0, 15)
  await expect.poll(tops).toEqual([titleTop - 15, confettiTop - 15])
})

test('a long payout address can be read whole', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.open('CashoutEmailPage', { method: 'TREMENDOUS_PAYPAL' })
  const field = phone.front.getByLabel('Confirm Email')
  for (const address of ['alexandria.montgomery@examplemail.com', 'WILLIAM.MAXWELL.WOODWARD@EXAMPLEMAIL.COM']) {
    await field.fill(address)
    await expect.poll(() => field.evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0)
  }
})

test('a sheet that fills the phone keeps its cross in sight', async ({ phone }) => {
  await phone.start({ user: 'ben', experiments: { NATIVE_OFFERS: 'test' } })
  await phone.open('Cashout')
  await phone.front.getByRole('group', { name: 'PayPal' }).getByRole('button').click()
  const sheet = phone.page.getByRole('dialog', { name: 'Cash Out Limit' })
  await sheet.getByRole('button', { name: 'View All' }).scrollIntoViewIfNeeded()
  await expect(sheet.getByRole('button', { name: 'Close' })).toBeInViewport()
  await sheet.getByRole('button', { name: 'Close' }).click()
  await expect(sheet).toBeHidden()
})

test('a card and a row keep their whole title', async ({ phone, server }) => {
  inboxesOf(server.account('ann')).links = []
  await phone.start({ user: 'ann', os: 'android', experiments: { NEW_ACCOUNTS_PAGE: 'NEW_PAGE' } })
  for (const [page, title] of [
    ['TaskList', 'Pay off credit cards'],
    ['CardLinkSettings', 'Gmail'],
  ]) {
    await phone.open(page)
    const hidden = () =>
      phone.front
        .getByText(title, { exact: true })
        .evaluate((text) => [text.scrollWidth - text.clientWidth, text.scrollHeight - text.clientHeight])
    await expect.poll(hidden).toEqual([0, 0])
  }
})
