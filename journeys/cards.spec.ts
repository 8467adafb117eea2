import { cardsOf } from '../server/api/linking'
import { backToAccounts } from './support/accountsTabSteps'
import { errorDialog, pressTwice, readError, readOpenOutcome } from './support/accountSteps'
import { expectBalance } from './support/feedSteps'
import { expect, test } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'

// The re-link of an expired card is in repairs.spec.ts.

const LINK = 'Link Cards & Purchases'
const STEP = 'Earn Automatic Rewards'
const UNABLE = 'Unable to link account. Please try again later.'
const CLAIM = 'POST /tasks/claimBankLinkBonus'

test('onboarding offers to skip once Plaid was left, and pays the first card its bonus', async ({ phone, server }) => {
  const { button, press, sees, jumpTo } = onboardingDriver(phone)
  await phone.start({ user: 'cleo' })
  const { user } = server.account('cleo')
  const before = user.points
  await jumpTo('OnboardingLinkCards')
  await expect(phone.front).toContainText('Get 300 points for linking past purchases')
  await expect(button(LINK)).toBeVisible()
  await expect(button('Skip For Now')).toBeHidden()

  await phone.next('Plaid.open', 'error')
  await press(STEP, LINK)
  await expect(button('Skip For Now')).toBeVisible()
  await expect.poll(() => phone.callsTo('Plaid.create')).toHaveLength(2)
  expect(await phone.events('Plaid Link Error - EXIT')).toHaveLength(1)

  await phone.next('Plaid.open', 'linked')
  await pressTwice(button(LINK))
  await sees('Securely initiating connection...')
  await expect(phone.front).toContainText('Here’s 300 point bonus')
  await expect.poll(() => user.points).toBe(before + 300)
  const [{ source, data }] = await phone.events('[PlaidLink] onSuccess Callback')
  expect(source).toBe('OnboardingLinkCards')
  expect(data).not.toContain('public-token')
  await button('Continue').click()
  await phone.expectRoute('OnboardingPushNotification')
})

test('a new user gets past the card step while card linking is down', async ({ phone, server }) => {
  const { button, jumpTo } = onboardingDriver(phone)
  server.always('GET /plaid/link', 400)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingLinkCards')
  await readError(phone, UNABLE)
  await expect(button(LINK)).toBeHidden()
  await button('Skip For Now').click()
  await phone.expectRoute('OnboardingPushNotification')
})

test('in the app a refused card claims nothing, and one whose answer is lost earns the bonus', async ({
  phone,
  server,
}) => {
  const { button, press, sees } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'ben' })
  const { user } = server.account('ben')
  const before = user.points
  await phone.always('Plaid.open', 'linked')
  await phone.open('InAppFirstBankLink')

  server.next('POST /plaid/item', 400)
  await button(LINK).click()
  await readError(phone, UNABLE)
  expect(server.calls(CLAIM)).toEqual([])

  server.next('POST /plaid/item', 'lost')
  await button(LINK).click()
  await expect(phone.front).toContainText("Here's 300 point bonus")
  await expect(errorDialog(phone)).toBeHidden()

  await button('Link another card 🤑').click()
  await expect.poll(() => server.calls(CLAIM)).toHaveLength(2)
  await sees('Success!')
  await expect(phone.front).not.toContainText('bonus')
  await press('Success!', 'Close')
  await sees('Fetching Purchases...')
  await phone.page.clock.fastForward(5000)
  await phone.expectRoute('TaskList')
  expect(user.points).toBe(before + 300)
})

test('the bonus is claimed after the page was left, and a refused further card is reported', async ({
  phone,
  server,
}) => {
  const { button, sees } = onboardingDriver(phone)
  await phone.start({ user: 'ben' })
  await phone.always('Plaid.open', 'linked')
  const release = server.hold('POST /plaid/item')
  await phone.open('InAppFirstBankLink')
  await button(LINK).click()
  await sees('Securely initiating connection...')
  await phone.open('TaskList')
  await phone.expectRoute('TaskList')
  release()
  await expect.poll(() => phone.events('Bank Link Bonus Claimed')).toHaveLength(1)

  server.next('POST /plaid/item', 400)
  await phone.open('LinkBank')
  await button('Link Purchases').click()
  await readError(phone, UNABLE)
  await phone.expectRoute('TaskList')
  expect(cardsOf(server.account('ben')).cards).toHaveLength(1)
})

test('a card that takes long to save cannot be linked a second time meanwhile', async ({ phone, server }) => {
  const { button, sees } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'ben' })
  await phone.next('Plaid.open', 'linked')
  const release = server.hold('POST /plaid/item')
  await phone.open('InAppFirstBankLink')
  await button(LINK).click()
  await sees('Securely initiating connection...')
  await phone.page.clock.fastForward(3000)
  await expect(button(LINK)).toBeDisabled()
  await phone.open('LinkBank')
  await expect(button('Link Purchases')).toBeDisabled()
  release()
  await expect(button('Link Purchases')).toBeEnabled()
})

test('a card that is found only after a restart gets its bonus, once', async ({ phone, server }) => {
  const { button } = onboardingDriver(phone)
  await phone.start({ user: 'ben' })
  const { user } = server.account('ben')
  const before = user.points
  await phone.next('Plaid.open', 'linked')
  await phone.open('InAppFirstBankLink')
  await expect(button(LINK)).toBeVisible()
  server.next('POST /plaid/item', 'lost')
  const recover = server.always('GET /linkedAccounts', 400)
  await button(LINK).click()
  await readOpenOutcome(phone, 'your card may be linked already')
  expect(server.calls(CLAIM)).toEqual([])
  await backToAccounts(phone)
  await expect(phone.front).toContainText("We couldn't load your cards")
  await expect(phone.front).not.toContainText('Link a Card')

  recover()
  await phone.restart()
  await expectBalance(phone, before + 300)
  expect(server.calls(CLAIM)).toHaveLength(1)
})

test('who has a card already is not thanked with a bonus', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.open('InAppFirstBankLink')
  await onboardingDriver(phone).sees('Success!')
  await expect(phone.front).not.toContainText('bonus')
})

for (const [os, failure] of [
  ['ios', 500],
  ['android', 404],
] as const) {
  test(`on ${os} a bonus whose claim failed is said to be open, and is paid at Home`, async ({ phone, server }) => {
    const { button, press, sees } = onboardingDriver(phone)
    const { user } = server.account('ben')
    const before = user.points
    await phone.start({ user: 'ben', os })
    await phone.next('Plaid.open', 'linked')
    await phone.open('InAppFirstBankLink')
    const recover = server.always(CLAIM, failure)
    await button(LINK).click()
    await sees('Success!')
    await expect(phone.front).toContainText("We're still confirming your 300 point bonus")
    recover()
    await press('Success!', 'Close')
    await phone.expectRoute('TaskList')
    await expectBalance(phone, before + 300)
  })
}

test('a late token of a page that was left does not reach Plaid, and no further card is promised a bonus', async ({
  phone,
  server,
}) => {
  const { button, sees } = onboardingDriver(phone)
  const [expired] = cardsOf(server.account('eve')).cards
  await phone.start({ user: 'eve' })
  const release = server.hold('GET /plaid/link/:id')
  await phone.open('LinkBank', { isRelink: true, item: expired })
  await expect.poll(() => server.calls('GET /plaid/link/:id')).toHaveLength(1)
  await button('Close').click()
  await phone.expectRoute('TaskList')

  cardsOf(server.account('eve')).cards = []
  await phone.open('InAppFirstBankLink')
  await expect(button(LINK)).toBeVisible()
  release()
  for (const call of [CLAIM, 'GET /tasks/all']) server.always(call, 400)
  await phone.next('Plaid.open', 'linked')
  await button(LINK).click()
  await sees('Success!')
  await expect(phone.front).not.toContainText('bonus')
  expect(await phone.callsTo('Plaid.create')).toHaveLength(1)
})
