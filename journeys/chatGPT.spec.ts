import { chatAccountsOf } from '../server/api/linking'
import { pressTwice, readError, readOpenOutcome } from './support/accountSteps'
import { card } from './support/feedSteps'
import { expect, test } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'
import { goBack } from './support/pageSteps'

const INTRODUCTION = 'Get Rewarded for ChatGPT'
const SIGN_IN = 'Sign In With ChatGPT'
const AGREE = 'Agree & Continue'
const START_LOGIN = 'SecureLoginBridge.startLogin'

test('three consents, a cancelled and a refused sign-in, then the bonus, and no secret in any event', async ({
  phone,
  server,
}) => {
  const { button, press, sees } = onboardingDriver(phone)
  const logged: string[] = []
  phone.page.on('console', (line) => logged.push(line.text()))
  await phone.start({ user: 'ann', os: 'android' })
  const { user } = server.account('ann')
  const before = user.points
  await phone.open('ChatGPTAccountList')
  await expect(phone.front).toContainText('No ChatGPT Accounts')
  await button('Link ChatGPT Account').click()
  await expect(phone.front).toContainText('Earn 1,000 pts for connecting and 5 pts/week for sharing.')

  async function consent() {
    await press(INTRODUCTION, SIGN_IN)
    await sees('Confirm to Earn')
    for (const text of ['Zuvi will collect', 'Zuvi will use', 'I can opt-out']) {
      await expect(button(AGREE)).toBeDisabled()
      await phone.front
        .getByText(text)
        .last()
        .click({ position: { x: 5, y: 5 } })
    }
  }

  await consent()
  await phone.next('AddressOpener.open', 'failure')
  // A control inside a check box is out of reach of a keyboard and of screen readers.
  await expect(phone.front.getByRole('checkbox').getByRole('link')).toHaveCount(0)
  await phone.front.getByRole('link', { name: 'Participating Businesses' }).focus()
  await phone.page.keyboard.press('Enter')
  await expect
    .poll(() => phone.callsTo('AddressOpener.open'))
    .toEqual([[expect.stringContaining('/privacy#participating-businesses')]])
  await expect(phone.front.getByRole('checkbox', { checked: true }), 'a link flips no tick').toHaveCount(3)

  await button(AGREE).click()
  await expect(button('Connecting...')).toBeDisabled()
  await phone.page.getByRole('dialog', { name: 'Sign in to ChatGPT' }).getByRole('button', { name: 'Close' }).click()
  await expect(button(AGREE)).toBeEnabled()

  server.next('POST /chatgpt/link', 409)
  await phone.always(START_LOGIN, 'signedIn', 'ann@chat.example')
  await pressTwice(button(AGREE))
  await expect(phone.front).toContainText('This ChatGPT account is already linked to another user.')
  await press('Connection Failed', 'Try Again')

  await consent()
  await button(AGREE).click()
  await expect(phone.front).toContainText('You earned 1,000 pts for connecting your first ChatGPT account!')
  const release = server.hold('GET /user')
  await button('Done').click()
  // The offer has ended, but the points stay.
  const isEligible = () =>
    phone.page.evaluate(() => window.app.store.getState().chatGPT.isEligibleForFirstTimeLinkingBonus)
  await expect.poll(isEligible).toBe(false)
  await expect(phone.front).toContainText('You earned 1,000 pts')
  release()
  await expect(card(phone, 'ann@chat.example')).toBeVisible()
  expect(user.points).toBe(before + 1000)

  expect(await phone.events('[ChatGPT] Account Link Failed')).toMatchObject([
    { errorType: 'userCancelled' },
    { errorType: 'accountExists' },
  ])
  expect(await phone.events('[ChatGPT] Auth Headers Captured')).toMatchObject(
    Array(2).fill({ url: 'https://chat.example/auth' }),
  )
  expect(await phone.events('[ChatGPT] Authentication Started')).toMatchObject(
    Array(3).fill({ loginURL: 'https://chat.example/login' }),
  )
  const sent = await phone.page.evaluate(() => JSON.stringify([window.phone.calls, window.app.store.getState()]))
  expect(sent + logged.join()).not.toMatch(/simulated-chat|one-time-code/)
})

for (const os of ['ios', 'android'] as const) {
  test(`a link whose answer is lost is never called a failure on ${os}`, async ({ phone, server }) => {
    const { button, press, sees } = onboardingDriver(phone)
    await phone.start({ user: 'ann', os, experiments: { CHATGPT_LINK: 'noExtraConsent' } })
    await phone.open('ChatGPTAccountList')
    await button('Link ChatGPT Account').click()
    server.next('POST /chatgpt/link', 'lost')
    server.next('GET /chatgpt/links', 400)
    await phone.next(START_LOGIN, 'signedIn', 'ann@chat.example')
    await press(INTRODUCTION, SIGN_IN)
    await readOpenOutcome(phone, 'your ChatGPT account may be linked already')
    await expect(phone.front).toContainText('Earn 5 pts/week')
    await button('Close').click()
    await expect(card(phone, 'ann@chat.example')).toBeVisible()
    await expect(button('Re-link')).toBeHidden()

    chatAccountsOf(server.account('ann')).hasEverLinked = false
    await card(phone, 'ann@chat.example').getByRole('button', { name: 'Unlink' }).click()
    await button('Yes, unlink ChatGPT account').click()
    await button('Link ChatGPT Account').click()
    await expect(phone.front).toContainText('Earn 1,000 pts for connecting')
    server.next('POST /chatgpt/link', 'lost')
    await phone.next(START_LOGIN, 'signedIn', 'ann@chat.example')
    await press(INTRODUCTION, SIGN_IN)
    await sees('Successfully Connected!')
    await expect(phone.front).toContainText('You earned 1,000 pts')
  })
}

for (const os of ['ios', 'android'] as const) {
  test(`a sign-in that never reports back can be started again on ${os}`, async ({ phone }) => {
    const { button, press } = onboardingDriver(phone)
    await phone.page.clock.install()
    await phone.start({ user: 'ann', os, experiments: { CHATGPT_LINK: 'noExtraConsent' } })
    await phone.open('ChatGPTAccountList')
    await button('Link ChatGPT Account').click()
    await phone.next(START_LOGIN, 'silence')
    await press(INTRODUCTION, SIGN_IN)
    await expect(button('Connecting...')).toBeDisabled()
    await phone.page.clock.runFor(10_000)
    await expect(button('Connecting...')).toContainText('Connecting...')
    await button('Close').click()

    await button('Link ChatGPT Account').click()
    await phone.next(START_LOGIN, 'signedIn', 'ann@chat.example')
    await press(INTRODUCTION, SIGN_IN)
    await expect(phone.front).toContainText('Successfully Connected!')
  })
}

test('after going back from the success page, the paid bonus is not promised again', async ({ phone }) => {
  const { button, press, sees } = onboardingDriver(phone)
  await phone.start({ user: 'ann', os: 'android', experiments: { CHATGPT_LINK: 'noExtraConsent' } })
  await phone.open('ChatGPTAccountList')
  await button('Link ChatGPT Account').click()
  await phone.next(START_LOGIN, 'signedIn', 'ann@chat.example')
  await press(INTRODUCTION, SIGN_IN)
  await expect(phone.front).toContainText('You earned 1,000 pts')
  await goBack(phone)
  await phone.expectRoute('ChatGPTAccountList')
  await button('Link Another ChatGPT Account').click()
  await sees(INTRODUCTION)
  await expect(phone.front).toContainText('Earn 5 pts/week for sharing your ChatGPT data.')
})

test('at the limit a broken account is linked again, and one can be removed', async ({ phone, server }) => {
  const { button, press } = onboardingDriver(phone)
  const { links } = chatAccountsOf(server.account('eve'))
  links.push(
    { id: 1, email: 'two@chat.example', chatgptUserId: 'two', requiresRelink: false },
    { id: 2, email: '', chatgptUserId: 'three', requiresRelink: false },
  )
  await phone.start({ user: 'eve', experiments: { CHATGPT_LINK: 'noExtraConsent' } })
  await phone.open('ChatGPTAccountList')
  await expect(phone.front).toContainText('You have linked the maximum number of accounts.')
  await expect(card(phone, 'ChatGPT Account')).toBeVisible()

  await button('Re-link').click()
  await expect(phone.front).toContainText('you authorize Zuvi to collect and use your full ChatGPT conversations')
  await phone.next(START_LOGIN, 'signedIn', 'chat@example.com')
  await press(INTRODUCTION, SIGN_IN)
  await expect(phone.front.getByRole('button')).toHaveText(['Done'])
  await expect(phone.front).not.toContainText('You earned')
  await button('Done').click()
  await expect(card(phone, 'chat@example.com')).toContainText('chat@example.com')
  expect(await phone.events('[ChatGPT] Account Link Success')).toMatchObject([
    { isFirstAccount: false, cohort: 'noExtraConsent' },
  ])

  await phone.open('ChatGPT')
  await expect(phone.front).toContainText("You've reached the maximum number of ChatGPT accounts (3).")
  await expect(button(SIGN_IN)).toBeHidden()
  await button('Close').click()

  await card(phone, 'two@chat.example').getByRole('button', { name: 'Unlink' }).click()
  server.next('DELETE /chatgpt/unlink/:id', 400)
  await button('Yes, unlink ChatGPT account').click()
  await readError(phone, 'Unable to unlink your ChatGPT account. Please try again.')
  server.next('DELETE /chatgpt/unlink/:id', 'html')
  server.next('GET /chatgpt/links', 400)
  await button('Yes, unlink ChatGPT account').click()
  await readOpenOutcome(phone, 'your ChatGPT account may be unlinked already')

  await card(phone, 'two@chat.example').getByRole('button', { name: 'Unlink' }).click()
  await button('Yes, unlink ChatGPT account').click()
  await expect(button('Link Another ChatGPT Account')).toBeVisible()
  await expect(card(phone, 'two@chat.example')).toBeHidden()
  expect(await phone.events('[ChatGPT] Account Unlinked')).toMatchObject([{ chatgptUserId: 'two' }])
})

test('a link that ends behind another page does not promise its bonus again', async ({ phone, server }) => {
  const { button, press, sees } = onboardingDriver(phone)
  await phone.start({ user: 'ann', experiments: { CHATGPT_LINK: 'noExtraConsent' } })
  await phone.open('ChatGPTAccountList')
  await button('Link ChatGPT Account').click()
  await expect(phone.front).toContainText('Earn 1,000 pts')
  const release = server.hold('POST /chatgpt/link')
  await phone.next(START_LOGIN, 'signedIn', 'ann@chat.example')
  await press(INTRODUCTION, SIGN_IN)
  await expect.poll(() => server.calls('POST /chatgpt/link')).toHaveLength(1)
  await phone.open('DataControlLearnMore')
  release()
  await expect.poll(() => phone.events('[ChatGPT] Account Link Success')).toHaveLength(1)
  await phone.back()
  await sees(INTRODUCTION)
  await expect(phone.front).toContainText('Earn 5 pts/week for sharing your ChatGPT data.')
})
