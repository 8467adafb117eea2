import { daysAgo } from '../server/accounts'
import { inboxesOf } from '../server/api/linking'
import { pressTwice, readError, readOpenOutcome } from './support/accountSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'

const SIGN_IN = 'Sign In With Gmail'
const INTRODUCTION = 'Get Paid for Email Receipts'
const PICKER = 'What issue did you run into?'

async function signIn(phone: PhoneDriver, outcome: string, address?: string) {
  const { sees, button } = onboardingDriver(phone)
  await sees(INTRODUCTION)
  await phone.next('Microblink.loginToEmail', outcome, address)
  await pressTwice(button(SIGN_IN))
}

const inboxes = (phone: PhoneDriver) => phone.page.evaluate(() => window.app.store.getState().emailAccounts.linked)

async function openFirstInbox(phone: PhoneDriver) {
  await expect.poll(() => inboxes(phone)).not.toHaveLength(0)
  await phone.open('EmailLogin', { screen: 'EmailLinkDetails', params: { account: (await inboxes(phone))[0] } })
}

test('the first inbox earns the promised bonus, and the third ends the flow', async ({ phone, server }) => {
  const { sees, button } = onboardingDriver(phone)
  await phone.start({ user: 'ann' })
  const { user } = server.account('ann')
  const before = user.points
  await phone.open('EmailLogin')
  await expect(phone.front).toContainText('Earn 300 pts for setting up and up 10 pts/week when connected.')
  await signIn(phone, 'signedIn', 'one@gmail.example')
  await expect(phone.front).toContainText('You will be rewarded 300 pts!')
  await expect
    .poll(() => server.calls('POST /email/job'))
    .toMatchObject([{ body: { email: 'one@gmail.example', lookbackDays: 730 } }])

  for (const address of ['two@gmail.example', 'three@gmail.example']) {
    await button('Link Another Email').click()
    await expect(phone.front).toContainText('Earn 10 pts/week when connected')
    await signIn(phone, 'signedIn', address)
    await sees('Success!')
    await expect(phone.front).not.toContainText('300')
  }
  await expect(phone.front.getByRole('button')).toHaveText(['Continue'])
  await button('Continue').click()
  await phone.expectRoute('CardLinkSettings')
  expect(user.points).toBe(before + 300)
  expect(await phone.events('[EmailLinking] Email Login Page Success')).toMatchObject([
    { incentive: 300 },
    { incentive: 0 },
    { incentive: 0 },
  ])
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} the bonus is promised once the inboxes have been read, and for no second inbox`, async ({
    phone,
    server,
  }) => {
    const { button } = onboardingDriver(phone)
    await phone.start({ user: 'ann', os, experiments: { EMAIL_PURCHASE_V3: 'ALL_RECEIPTS_V3' } })
    const recover = server.always('GET /email/linksv2', 400)
    await phone.open('EmailLogin')
    await expect(phone.front).toContainText('Earn up to 3 pts per purchase')
    recover()
    await expect(phone.front).toContainText('Earn 300 pts for linking and 3 pts/receipt when connected.')

    await signIn(phone, 'signedIn', 'one@gmail.example')
    await expect(phone.front).toContainText("You'll get 300 pts when your receipts have synced.")
    await button('Link Another Email').click()
    await signIn(phone, 'signedIn', 'two@gmail.example')
    await expect(phone.front).toContainText('Successfully Linked!')
    await expect(phone.front).not.toContainText('300')
  })

  test(`an inbox whose link and first job get no answer is linked and synced on ${os}`, async ({ phone, server }) => {
    const { sees, button } = onboardingDriver(phone)
    await phone.start({ user: 'ann', os })
    await phone.open('EmailLogin')
    await expect(phone.front).toContainText('Earn 300 pts')
    server.next('POST /email/link', 'lost')
    server.next('POST /email/job', 500)
    await signIn(phone, 'signedIn', 'one@gmail.example')
    await expect(phone.front).toContainText('You will be rewarded 300 pts!')
    await button('Skip For Now').click()
    await expect(phone.front).toContainText('one@gmail.exampleSyncing...')

    await phone.toBackground()
    await phone.toForeground()
    await expect.poll(() => server.calls('POST /email/job')).toHaveLength(2)

    await phone.open('EmailLogin')
    server.next('POST /email/link', 'lost')
    server.next('GET /email/linksv2', 400)
    await signIn(phone, 'signedIn', 'two@gmail.example')
    await readOpenOutcome(phone, 'your inbox may be linked already')
    await sees(INTRODUCTION)
  })
}

test('the bonus is named also when the first inbox is linked before the list has come', async ({ phone, server }) => {
  const release = server.hold('GET /email/linksv2')
  await phone.start({ user: 'ann' })
  await phone.open('EmailLogin')
  await signIn(phone, 'signedIn', 'one@gmail.example')
  // The sign-in opens at once. Only the link waits for the list, for 5 seconds at most.
  await expect.poll(() => phone.callsTo('Microblink.loginToEmail'), { timeout: 4500 }).toHaveLength(1)
  await expect(phone.front).not.toContainText('Connect your Gmail')
  release()
  await expect(phone.front).toContainText('You will be rewarded 300 pts!')
})

test('a failed sign-in leads to every kind of help, and back or out', async ({ phone }) => {
  const { sees, button, press } = onboardingDriver(phone)
  const opened = async () => (await phone.callsTo('InAppBrowser.open')).map(([url]) => url)
  await phone.start({ user: 'ann' })
  await phone.always('InAppBrowser.open', 'closed')
  await phone.open('EmailLogin')

  await signIn(phone, 'wrongPassword')
  await readError(phone, 'Incorrect password')
  await press(PICKER, 'Email/Password not working')
  await sees('Welcome back!')
  await phone.front.getByRole('link', { name: 'Open again' }).click()
  await expect.poll(opened).toEqual(Array(2).fill(expect.stringContaining('/accounts/answer/41078')))
  await button('Back').click()

  await press(PICKER, 'I got stuck on App Password')
  await press('Select app', 'Next')
  await press('Choose "Other"', 'Next')
  await press('Name it and click "Generate"', 'Try Linking Again')
  expect(await phone.events('[EmailLinking] EmailLinkHelpAppPasswordThree Try Linking Again')).toHaveLength(1)

  await signIn(phone, 'closed')
  await press(PICKER, "Other / I'm not sure")
  await phone.front.getByRole('link', { name: "Contact Zuvi's Support Team" }).click()
  await expect.poll(async () => (await opened())[2]).toContain('/hc/en-us/requests/new?ticket_form_id=')
  await press('Got it!', "I'll Do It Later")
  await phone.expectRoute('TaskList')
})

test('on a new phone an inbox shows all its weeks, is repaired, and can be removed', async ({ phone, server }) => {
  const { button, press } = onboardingDriver(phone)
  const held = inboxesOf(server.account('eve'))
  const [link] = held.links
  Object.assign(link, { shouldRelink: false, historicalPullComplete: true })
  // The first two pages of jobs cover a single week.
  held.jobs = [...Array<number>(40).fill(7), 21].map((days) => ({ linkId: link.id, createdAt: daysAgo(days) }))
  await phone.start({ user: 'eve' })
  await openFirstInbox(phone)
  await expect(phone.front.getByText('+10 pts')).toHaveCount(2)

  await press(link.email, 'Relink Email')
  await signIn(phone, 'closed')
  await press(PICKER, "Other / I'm not sure")
  await press('Got it!', 'Try Linking Again')
  await signIn(phone, 'signedIn', link.email)
  await press('Success!', 'Skip For Now')
  await phone.expectRoute('CardLinkSettings')
  expect(await phone.callsTo('Microblink.loginToEmail')).toEqual([[link.email], [link.email]])
  expect(server.calls('POST /email/link')).toEqual([])
  await expect.poll(() => server.calls('POST /email/job')).toMatchObject([{ body: { lookbackDays: 14 } }])

  async function remove() {
    await openFirstInbox(phone)
    await expect(button('Unlink inbox')).toBeVisible()
    await expect(button('Relink Email')).toBeHidden()
    await button('Unlink inbox').click()
    await press(`Do you want to unlink ${link.email} and stop earning rewards?`, 'Yes, Unlink Email Inbox')
    await phone.expectRoute('CardLinkSettings')
  }
  await phone.next('Microblink.unlinkEmailAccount', 'failure')
  await remove()
  await readError(phone, 'Unable to unlink your email account')
  await remove()
  await expect.poll(() => inboxes(phone)).toEqual([])
  await phone.open('EmailLogin')
  await expect(phone.front).toContainText('Earn 10 pts/week when connected')
})
