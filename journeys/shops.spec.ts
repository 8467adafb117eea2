import { cardsOf } from '../server/api/linking'
import { addTask, tasksOf } from '../server/api/tasks'
import { readError, readOpenOutcome, sendCode, sendNumber } from './support/accountSteps'
import { aMinuteLater, claimLast, expectBalance, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { goBack, openLink, press } from './support/pageSteps'
import {
  acceptAndContinue,
  answerSignIn,
  breakShop,
  changeShop,
  heldSignIns,
  linkShop,
  shopsOf,
  WITH_ROVER,
} from './support/shopSteps'

const ERROR_TITLE = 'Error, Double Check Your Credentials!'

const statusOf = async (phone: PhoneDriver, retailer: string) =>
  (await shopsOf(phone)).linkedRetailers[retailer]?.status

async function startAtHome(phone: PhoneDriver, start: Parameters<PhoneDriver['start']>[0] = {}) {
  await phone.start({ user: 'ann', experiments: WITH_ROVER, ...start })
  await expectFeed(phone)
}

test('a claimed purchase leads to a first link through Microblink, which pays its bonus', async ({ phone, server }) => {
  const ann = server.account('ann')
  Object.assign(tasksOf(ann), { incomplete: [], pending: [] })
  addTask(ann, { type: 'transaction', description: 'Kroger', retailer: 'kroger', amount: 20 })
  await startAtHome(phone)
  await claimLast(phone)

  await expect(phone.front).toContainText('You just claimed 20 pts from Kroger.')
  await expect(phone.front).toContainText('Get a 50 pt bonus for linking your Kroger account')
  await press(phone, 'Continue')
  await expect(phone.front).toContainText('Get 50 pts for linking your Kroger receipts')
  await expect(phone.front.getByRole('button', { name: 'Continue' })).toBeDisabled()
  await phone.front.getByRole('link', { name: 'Privacy Policy' }).click()
  await expect(phone.front.getByRole('checkbox')).not.toBeChecked()
  await phone.page.getByRole('dialog', { name: 'System browser' }).getByRole('button').first().click()

  await acceptAndContinue(phone)
  await expect(phone.front.getByRole('heading')).toHaveText('Linking account for 50 pts')
  await answerSignIn(phone, 'Kroger')
  await expect(phone.front).toContainText('Your Kroger account is now linked!')
  await press(phone, 'Done')

  await phone.expectRoute('TaskList')
  expect(await phone.events('Retailer Login Attempt')).toMatchObject([{ source: 'claim_feed_link_success' }])
  expect(server.calls('POST /receipts/accountLink')).toMatchObject([{ body: { retailerName: 'kroger' } }])

  await changeShop(phone, 'kroger', 'forceUnlink')
  await phone.open('ClaimFeedLinkSuccess', { retailer: 'kroger', task: { amount: 20 } })
  await expect(phone.front).toContainText('Earn 5 pts/week for syncing')
  await expect(phone.front).not.toContainText('bonus')
})

test('a first link that is refused, by the shop or by the server, closes the flow', async ({ phone, server }) => {
  await startAtHome(phone)
  const task = addTask(server.account('ann'), { type: 'transaction', description: 'Target', amount: 20 })
  server.next('POST /receipts/accountLink', 400)

  for (const answer of ['Type a wrong password', 'Close', 'Sign in']) {
    await phone.open('LinkAccountStartNew', { retailerId: 'target', task })
    await acceptAndContinue(phone)
    await answerSignIn(phone, 'Target', answer)
    await phone.expectRoute('TaskList')
  }
  expect(await phone.events('View AutoSyncWarning')).toEqual([])
  expect(server.calls('PUT /tasks/:id')).toEqual([])
  expect(await heldSignIns(phone)).toEqual([])

  await phone.open('LinkAccountStartNew', { retailerId: 'target', task })
  await acceptAndContinue(phone)
  await answerSignIn(phone, 'Target')
  await expect.poll(() => server.calls('PUT /tasks/:id')).toHaveLength(1)
})

for (const os of ['ios', 'android'] as const) {
  test(`a first link on ${os} whose answer is lost is a link, and an open one is said`, async ({ phone, server }) => {
    await startAtHome(phone, { os })
    server.next('POST /receipts/accountLink', 'lost', 2)
    await linkShop(phone, 'target', 'Target')
    await expectBalance(phone, server.account('ann').user.points)

    server.always('GET /receipts/linkBonus/', 400)
    await phone.open('LinkAccountStartNew', { retailerId: 'kroger' })
    await acceptAndContinue(phone)
    await answerSignIn(phone, 'Kroger')
    await readOpenOutcome(phone, 'before your Kroger account was linked. Please link it again')
    await phone.expectRoute('TaskList')
  })
}

test('a link through Rover ends its wait after a cancel, an error and a login', async ({ phone, server }) => {
  await phone.next('Rover.configure', 'failure')
  await startAtHome(phone, { os: 'android' })
  await openLink(phone, 'RetailerLink-amazon')
  await acceptAndContinue(phone)
  await expect(phone.front.getByRole('heading')).toHaveText('Linking account for 100 pts')
  await answerSignIn(phone, 'Amazon', 'Close')
  await phone.expectRoute('LinkAccountStartNew')

  await aMinuteLater(phone)
  await press(phone, 'Continue')
  await answerSignIn(phone, 'Amazon', 'The retailer is down')
  await expect(phone.front).toContainText('Please try again to earn 100 points.')

  await aMinuteLater(phone)
  await press(phone, 'Re-Enter Credentials')
  await answerSignIn(phone, 'Amazon')
  await expect(phone.front).toContainText('Your Amazon account is now linked!')
  await press(phone, 'Done')
  await phone.expectRoute('TaskList')
  await expect.poll(() => server.calls('POST /Live/rover-collect')).toHaveLength(1)
})

test('a broken shop is repaired from the deck, at the second try', async ({ phone, server }) => {
  Object.assign(tasksOf(server.account('ann')), { incomplete: [], pending: [] })
  await startAtHome(phone, { experiments: { NEW_CLAIM_ERROR_FLOWS: 'CONSOLIDATED' } })
  await linkShop(phone, 'target', 'Target')
  await breakShop(phone, 'target')

  await phone.front
    .getByRole('region', { name: 'Claims' })
    .getByRole('button', { name: /Target/ })
    .click()
  await expect(phone.front.getByRole('heading')).toHaveText('Verifying Target')
  await answerSignIn(phone, 'Target', 'Type a wrong password')
  await expect(phone.front.getByRole('heading')).toHaveText(ERROR_TITLE)
  await phone.next('InAppBrowser.open', 'failure')
  await press(phone, 'Reset Password')
  await expect
    .poll(() => phone.callsTo('InAppBrowser.open'))
    .toMatchObject([[expect.stringContaining('target.com'), { presentation: 'popover' }]])

  await press(phone, 'Re-Enter Credentials')
  await expect(phone.front.getByRole('button', { name: 'Remove Target Account Link' })).toBeVisible()
  await acceptAndContinue(phone)
  await answerSignIn(phone, 'Target')
  await phone.expectRoute('AutoSyncWarning')
  expect(server.calls('POST /retailer-error-earnings/:retailer/weekly')).toHaveLength(1)
  expect(await phone.callsTo('AddressOpener.open')).toEqual([])
})

test('a failed repair through Rover can be tried again, and a failed sync says so', async ({ phone, server }) => {
  Object.assign(tasksOf(server.account('ann')), { incomplete: [], pending: [] })
  await startAtHome(phone, { experiments: { ...WITH_ROVER, NEW_CLAIM_ERROR_FLOWS: 'CONSOLIDATED' } })
  await linkShop(phone, 'walmart', 'Walmart')
  await changeShop(phone, 'walmart', 'forceRoverError')

  await aMinuteLater(phone)
  await phone.front
    .getByRole('region', { name: 'Claims' })
    .getByRole('button', { name: /Walmart/ })
    .click()
  await answerSignIn(phone, 'Walmart', 'The retailer wants more')
  await phone.expectRoute('RoverError')
  await aMinuteLater(phone)
  await press(phone, 'Re-Enter Credentials')
  await expect(phone.front.getByRole('heading')).toHaveText('Verifying account')

  // A cancel must not close the page that has covered the waiting page meanwhile.
  await phone.open('Earnings')
  await answerSignIn(phone, 'Walmart', 'Close')
  await expect.poll(() => phone.events('Rover Collect Cancelled')).toHaveLength(1)
  await phone.expectRoute('Earnings')
  await goBack(phone)
  await phone.expectRoute('TaskList')

  await linkShop(phone, 'target', 'Target')
  await phone.next('Microblink.pullReceiptsForRetailer', 'failure')
  await openLink(phone, 'RetailerSyncAutoStart-target')
  await expect(phone.front).toContainText('Please try again to earn 10 points.')
})

test('with two shops syncing at once, the waiting page waits for its own', async ({ phone, server }) => {
  await startAtHome(phone, { os: 'android' })
  await linkShop(phone, 'kroger', 'Kroger')
  await linkShop(phone, 'target', 'Target')
  await phone.next('Microblink.pullReceiptsForRetailer', 'silence')
  const release = server.hold('POST /receipts/sync/')
  for (const retailer of ['kroger', 'target', 'kroger']) {
    await openLink(phone, `RetailerSyncAutoStart-${retailer}`)
    await expect(phone.front.getByRole('heading')).toHaveText('Loading receipts for 10 pts')
    await press(phone, 'Close')
    await phone.expectRoute('TaskList')
  }
  await openLink(phone, 'RetailerSyncAutoStart-kroger')
  await phone.expectRoute('RetailerSyncLoading')
  expect(await phone.callsTo('Microblink.pullReceiptsForRetailer')).toHaveLength(2)

  release()
  await expect.poll(() => statusOf(phone, 'target')).toBe('LINKED')
  await expect(phone.front.getByRole('timer')).not.toHaveText(await phone.front.getByRole('timer').innerText())
  await press(phone, 'Close')

  await openLink(phone, 'RetailerSyncAutoStart-target')
  await phone.expectRoute('RetailerSuccess')
})

test('a link is skipped for its claim, and a broken one is removed from its start page', async ({ phone, server }) => {
  await startAtHome(phone)
  const task = addTask(server.account('ann'), { type: 'transaction', description: 'Kroger', amount: 20 })
  await phone.open('LinkAccountStartNew', { retailerId: 'kroger', task })
  await press(phone, 'Skip')
  await expect(phone.front).toContainText('You just claimed 20 pts from Kroger.')
  await press(phone, "I Don't Want More Points")
  await phone.expectRoute('LinkAccountStartNew')
  await press(phone, 'Close')
  await phone.expectRoute('TaskList')
  await expect.poll(() => server.calls('PUT /tasks/:id')).toHaveLength(1)

  await linkShop(phone, 'target', 'Target')
  await breakShop(phone, 'target')
  await phone.open('LinkAccountStartNew', { retailerId: 'target' })
  await press(phone, 'Remove Target Account Link')
  await phone.expectRoute('TaskList')
  expect([await statusOf(phone, 'target'), await heldSignIns(phone)]).toEqual(['UNLINKED', []])
})

test('a shop of each partner and a card are unlinked', async ({ phone, server }) => {
  await startAtHome(phone)
  await linkShop(phone, 'target', 'Target')
  await linkShop(phone, 'walmart', 'Walmart')
  expect(await heldSignIns(phone)).toEqual(['target', 101])

  await changeShop(phone, 'walmart', 'forceRoverError')
  await phone.open('LinkAccountStartNew', { retailerId: 'walmart' })
  await press(phone, 'Remove Walmart Account Link')
  await expect(phone.front).toContainText('Do you want to unlink Walmart account and stop earning rewards?')
  await press(phone, 'Yes, unlink account')
  await phone.expectRoute('CardLinkSettings')

  await phone.open('UnlinkRetailer', { retailer: 'target', userId: 1001 })
  await press(phone, 'Yes, unlink account')
  await phone.expectRoute('CardLinkSettings')
  expect(await heldSignIns(phone)).toEqual([])

  const [item] = (await shopsOf(phone)).plaidLinks
  const cards = () => cardsOf(server.account('ann')).cards.map(({ id }) => id)
  server.next('DELETE /plaid/:id', 400)
  await phone.open('UnlinkAccount', { type: 'PLAID_ACCOUNT', item })
  await press(phone, 'Yes, unlink card(s)')
  await readError(phone, 'Something went wrong, please try again.')
  await phone.expectRoute('CardLinkSettings')
  expect(cards()).toContain(item.id)

  await phone.open('UnlinkAccount', { type: 'PLAID_ACCOUNT', item })
  await press(phone, 'Yes, unlink card(s)')
  await phone.expectRoute('CardLinkSettings')
  expect(cards()).not.toContain(item.id)
})

test('a link ends with the app that was closed during it, and the next user finds no sign-in', async ({
  phone,
  server,
}) => {
  await startAtHome(phone)
  await linkShop(phone, 'walgreens', 'Walgreens')
  await linkShop(phone, 'amazon', 'Amazon')
  server.hold('POST /receipts/accountLink')
  await phone.open('LinkAccountStartNew', { retailerId: 'target' })
  await acceptAndContinue(phone)
  await answerSignIn(phone, 'Target')
  await expect.poll(() => heldSignIns(phone)).toContain('target')
  await expect.poll(() => phone.page.evaluate(() => JSON.stringify(localStorage))).toContain('LINKING')

  await phone.restart()
  await expectFeed(phone)
  expect([await statusOf(phone, 'walgreens'), await statusOf(phone, 'target')]).toEqual(['LINKED', 'UNLINKED'])
  await expect.poll(() => heldSignIns(phone)).toEqual(['walgreens', 200087])

  server.accounts.expireAccessTokens()
  server.accounts.revokeRefreshTokens()
  await phone.restart()
  await phone.expectRoute('Launch')
  await phone.page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click()
  await phone.open('PhoneSignin')
  await sendNumber(phone, '4152007986')
  await sendCode(phone)
  await expect.poll(() => heldSignIns(phone)).toEqual([])
  await expect.poll(async () => (await shopsOf(phone)).roverLinkedRetailers.amazon?.status).toBe('UNLINKED')
})

for (const [partner, os, shop, name] of [
  ['Microblink', 'ios', 'target', 'Target'],
  ['Rover', 'android', 'amazon', 'Amazon'],
] as const) {
  test(`another shop's link waits until a sign-in through ${partner} has shown its outcome`, async ({ phone }) => {
    await startAtHome(phone, { os })
    await phone.open('LinkAccountStartNew', { retailerId: shop })
    await acceptAndContinue(phone)
    await openLink(phone, 'RetailerLink-kroger')
    await answerSignIn(phone, name)
    await expect(phone.front).toContainText(`Your ${name} account is now linked!`)

    await press(phone, 'Done')
    await expect(phone.front).toContainText('Get Paid for Kroger Receipts')
  })
}

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} "Re-Enter Credentials" keeps to its shop while another shop's link waits`, async ({
    phone,
    server,
  }) => {
    Object.assign(tasksOf(server.account('ann')), { incomplete: [], pending: [] })
    await startAtHome(phone, { os, experiments: { NEW_CLAIM_ERROR_FLOWS: 'CONSOLIDATED' } })
    await linkShop(phone, 'target', 'Target')
    await breakShop(phone, 'target')
    await phone.restart()
    await phone.front
      .getByRole('region', { name: 'Claims' })
      .getByRole('button', { name: /Target/ })
      .click()
    await openLink(phone, 'RetailerLink-kroger')
    await answerSignIn(phone, 'Target', 'Type a wrong password')

    await press(phone, 'Re-Enter Credentials')
    await acceptAndContinue(phone)
    await answerSignIn(phone, 'Target')
    await expect(phone.front).toContainText('Your Target account is now linked!')
    await press(phone, 'Done')
    await expect(phone.front).toContainText('Get Paid for Kroger Receipts')
  })
}
