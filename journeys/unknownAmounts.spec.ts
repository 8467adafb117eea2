import { inboxesOf } from '../server/api/linking'
import { expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'

const ZERO = /(^|[^\d,.])0\s(bonus |point |pts|points)/i

const inbox = { id: 1, email: 'ann@example.com', locallyLinked: true }

/** Each page, with what it says until the amount is known, and then. */
const PAGES = [
  ['EmailLinkHowItWorks', undefined, 'Earn weekly points for staying', 'Earn 10 pts/week for staying'],
  ['EmailLinkingSuccess', { isFirstLink: false }, 'earning you weekly points !', 'earning you 10 pts/week !'],
  ['EmailLinkDetails', { account: inbox }, 'automatically earn weekly points', 'automatically earn 10 pts/week'],
  ['FirstBankLink', undefined, 'Get bonus pts for linking', 'Get 300 bonus pts for linking'],
  ['ChatGPTLinkHowItWorks', undefined, 'Earn weekly points for sharing', '5 pts/week for sharing'],
  ['AppleHealthStart', undefined, 'Earn points every week!', 'Earn 10 pts every week!'],
  ['AppleHealthAccountDetails', undefined, 'automatically earn weekly points', 'automatically earn 10 pts/week'],
  ['LinkAccountStartNew', { retailerId: 'target' }, 'Earn weekly points for syncing', 'Earn 5 pts/week for syncing'],
  ['SyncHistory', { retailer: 'target', status: 'LINKED' }, / earn (weekly\s)?points/, / earn 5\spts/],
  ['RetailerSectionFullPage', undefined, 'Earn weekly points', 'Earn 5 pts per week'],
  ['CardLinkSettings', undefined, 'Earn weekly points for each email', 'Earn 10 pts/week for each email'],
] as const

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, pages wait for the points table eight seconds in all, and then leave its amounts out`, async ({
    phone,
    server,
  }) => {
    test.slow()
    inboxesOf(server.account('ann')).hasDeletedLinks = true
    const recover = server.always('GET /user/pointsMap', 'silent')
    await phone.page.clock.install()
    await phone.start({ user: 'ben', os })
    await expectFeed(phone)

    await phone.open('EmailLogin')
    await expect(phone.front).toContainText('Sign In With Gmail')
    await expect(phone.front).not.toContainText('Earn')
    await phone.page.clock.runFor(8100)

    for (const [page, params, text] of PAGES) {
      await phone.open(page, params)
      await expect(phone.front, page).toContainText(text, { timeout: 7000 })
      await expect(phone.front, page).not.toContainText(ZERO)
    }

    recover()
    await phone.restart()
    await expectFeed(phone)
    for (const [page, params, , text] of PAGES) {
      await phone.open(page, params)
      await expect(phone.front, page).toContainText(text)
    }
  })
}

test('an amount that the server sends as 0 or leaves out reads 0', async ({ phone, server }) => {
  server.always('GET /user/pointsMap', { status: 200, body: { link_bank_account: 0 } })
  await phone.start({ user: 'ben' })
  await expectFeed(phone)
  for (const [page, params, text] of [
    ['EmailLinkHowItWorks', undefined, 'Earn 0 pts/week for staying'],
    ['FirstBankLink', undefined, 'Get 0 bonus pts for linking'],
    ['ChatGPTLinkHowItWorks', undefined, 'Earn 10 pts/week for sharing'],
    ['AppleHealthStart', undefined, 'Earn 0 pts every week!'],
    ['LinkAccountStartNew', { retailerId: 'target' }, 'Earn 0 pts/week for syncing'],
    ['CardLinkSettings', undefined, 'Earn 0 pts/week for each email'],
  ] as const) {
    await phone.open(page, params)
    await expect(phone.front, page).toContainText(text)
  }
})

test('the card step of onboarding names no bonus that it does not know', async ({ phone, server }) => {
  const { jumpTo } = onboardingDriver(phone)
  server.always('GET /user/pointsMap', 400)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingLinkCards')
  await expect(phone.front).toContainText('Get points for linking past purchases')
})
