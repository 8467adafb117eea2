import { cashoutOf } from '../server/api/cashout'
import { TEXTED_CODE } from '../server/api/session'
import type { LocalServer } from '../server/server'
import {
  browser,
  button,
  cutOff,
  expectOutcome,
  giveEmail,
  openOutcome,
  PAST,
  RECEIVER,
  SCAN,
  select,
  tapTenTimes,
  toEmailPage,
  toFaceCheck,
  toTypedCode,
  verify,
} from './support/cashoutSteps'
import { expectBalance } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { dialog, goBack } from './support/pageSteps'

const SEND_CODE = 'POST /cashout/send2FA'
const VERIFY = 'POST /cashout/verify2FAWithFacetec'

/** Through the deal page. On a slow machine the payout link has reopened by now and covers the buttons. */
async function finish(phone: PhoneDriver) {
  await button(phone.front, 'Finish').dispatchEvent('click')
  await phone.expectRoute('CashoutRokt')
  await button(phone.front, 'Close').last().dispatchEvent('click')
}

async function closeError(phone: PhoneDriver, message: string) {
  const error = phone.page.getByRole('alertdialog', { name: 'Error' })
  await expect(error).toContainText(message)
  await button(error, 'Close').click()
  await expect(error).toBeHidden()
}

async function goBackFromOpenOutcome(phone: PhoneDriver, server: LocalServer) {
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  const reconnect = await cutOff(server, VERIFY, () => verify(phone))
  await expect(openOutcome(phone)).toBeVisible()
  await button(phone.front, 'Back').click()
  await phone.expectRoute('CashoutInstructions')
  await expect(phone.page.getByLabel('Code')).toHaveCount(0)
  reconnect()
}

test('PayPal: what the pages show is paid once, however fast the thumb, and the link stays a secret', async ({
  phone,
  server,
}) => {
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await phone.open('Cashout')
  await expect(phone.front).toContainText('4,200 pts=$4.20')
  await select(phone, 'PayPal')

  await expect(phone.front).toContainText('Receive $4.20 via PayPal')
  await expect(button(phone.front, 'Begin Cash Out')).toBeDisabled()
  await phone.front.getByText('By clicking').click()
  await expect(phone.front.getByRole('checkbox', { name: 'Terms Accepted' })).toBeChecked()
  await button(phone.front, 'Begin Cash Out').click()

  await expect(phone.front.getByLabel('Email', { exact: true })).toBeFocused()
  await phone.front.getByLabel('Email', { exact: true }).fill(RECEIVER)
  await phone.front.getByLabel('Confirm Email').fill(RECEIVER)
  await tapTenTimes(button(phone.front, 'Continue'))

  await expect(phone.front).toContainText('we sent to +12133734253 to proceed')
  await phone.front.getByLabel('Code').fill('123')
  await expect(button(phone.front, 'Verify')).toBeDisabled()
  await phone.front.getByLabel('Code').fill(TEXTED_CODE)
  await tapTenTimes(button(phone.front, 'Verify'))

  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $4.20 reward')
  const secret = (await browser(phone).locator('iframe').getAttribute('src'))!.split('/').at(-1)!
  await button(browser(phone), 'Close').click()
  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  expect(server.calls(SEND_CODE)).toHaveLength(1)
  expect(server.calls(VERIFY)).toMatchObject([{ body: { method: 'TREMENDOUS_PAYPAL', receiver: RECEIVER } }])
  expect(await phone.events('Cashout Success')).toMatchObject([{ points: 4200 }])

  await button(phone.front, 'Finish').click()
  await phone.expectRoute('CashoutRokt')
  await phone.page.clock.fastForward(6000)
  await expect(browser(phone)).toBeVisible()
  const traces = await phone.page.evaluate(() =>
    JSON.stringify([window.phone.calls, window.app.store.getState(), { ...localStorage }, location.href]),
  )
  expect(traces).not.toContain(secret)
})

test('gift card: a wrong address and a wrong code can be put right, and no way leads back to pay again', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('Cashout', { screen: 'CashoutInstructions', params: { method: 'TREMENDOUS' } })
  await expect(phone.front).toContainText('Receive $4.20 via gift card')
  await phone.front.getByRole('checkbox').click()
  await button(phone.front, 'Begin Cash Out').click()

  const check = dialog(phone, 'Check your email')
  for (const [address, confirmation, message, kept] of [
    [`${RECEIVER} x`, `${RECEIVER} x`, 'is not valid.', ''],
    [RECEIVER, 'Pay@example.com', 'do not match.', RECEIVER],
  ]) {
    await giveEmail(phone, address, confirmation)
    await expect(check).toContainText(`${message} Please double check your info.`)
    await button(check, 'OK').click()
    await expect(check).toBeHidden()
    await expect(phone.front.getByLabel('Email', { exact: true })).toHaveValue(kept)
    await expect(button(phone.front, 'Continue')).toBeDisabled()
  }
  server.next(SEND_CODE, 'lost')
  await giveEmail(phone)
  await closeError(phone, "We're experiencing issues with cash outs")
  await button(phone.front, 'Continue').click()

  await phone.front.getByLabel('Code').fill('9999')
  await verify(phone)
  await closeError(phone, 'Incorrect verification code')
  await expect(phone.front.getByLabel('Code')).toHaveValue('9999')
  expect(await phone.events('Cashout Error')).toMatchObject([{ points: 4200 }])

  await phone.always('InAppBrowser.open', 'closed')
  await phone.front.getByLabel('Code').fill(TEXTED_CODE)
  await verify(phone)
  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  expect(cashoutOf(server.account('ann')).cashouts[0]).toMatchObject({ method: 'TREMENDOUS', receiver: RECEIVER })
  await expect(phone.page).toHaveURL(/\/CashoutSuccessPage$/)
  await phone.back()
  await phone.expectRoute('TaskList')
})

test('one point below the minimum, a method leads to the quick ways to earn', async ({ phone, server }) => {
  server.account('ben').user.points = 2999
  const recover = server.always(PAST, 400)
  await phone.start({ user: 'ben', os: 'android', experiments: { NATIVE_OFFERS: 'test' } })
  await phone.open('Cashout')
  await expect(phone.front).toContainText("We couldn't load your cash outs.")
  const answer = server.hold(PAST) // or an automatic retry could remove the link before the click
  recover()
  await phone.front.getByRole('link', { name: 'Try again' }).click()
  await expect(phone.front).not.toContainText("We couldn't load")
  answer()
  await expect(phone.front).toContainText('No cash outs yet')

  await select(phone, 'Gift Cards')
  const sheet = dialog(phone, 'Cash Out Limit')
  await expect(sheet).toContainText('You need at least 3,000 pts ($3) to cash out')
  expect(await phone.events('Cashout Method Selected')).toMatchObject([{ method: 'TREMENDOUS' }])
  await button(sheet, 'Zuvi RarozUrud').click()
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  expect(await phone.callsTo('AddressOpener.open')).toEqual([])
})

test('on iOS a wall opens at once, and a past cash-out shows its link or its details', async ({ phone, server }) => {
  const bank = cashoutOf(server.account('ann'))
  bank.limit = 5500
  bank.cashouts.push({ id: 9, amount: -3000, createdAt: 'Mar 3, 2024', method: 'VENMO', receiver: RECEIVER })
  await phone.always('AddressOpener.open', 'opened')
  await phone.start({ user: 'ann' })
  await phone.open('Cashout')

  await button(phone.front.getByRole('group', { name: '8,250 pts' }), 'View').click()
  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $8.25 reward')
  await button(browser(phone), 'Close').click()
  await button(phone.front.getByRole('group', { name: '3,000 pts' }), 'View').click()
  await expect(dialog(phone, 'Cash Out Details')).toContainText(`Method: VenmoRecipient: ${RECEIVER}`)
  await button(dialog(phone, 'Cash Out Details'), 'Close').last().click()

  await expect.poll(() => phone.page.evaluate(() => window.app.store.getState().cashout.cashoutLimit)).toBe(5500)
  await select(phone, 'PayPal')
  await expect(dialog(phone, 'Cash Out Limit')).toContainText('5,500 pts ($5.5)')
  await button(dialog(phone, 'Cash Out Limit'), 'Zuvi DedudIred').click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[expect.stringContaining('play?user_id=1001')]])
})

test('a first cash-out that is held reads "under review", opens no link, and lets no second one start', async ({
  phone,
  server,
}) => {
  Object.assign(cashoutOf(server.account('ann')), { needsReview: true, cashouts: [] })
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  await verify(phone)

  await expectOutcome(phone, 'Cash Out Under Review', '$4.20')
  await expect(phone.front.getByRole('button')).toHaveText(['Finish'])
  await phone.page.clock.fastForward(11_000)
  expect(await phone.events('[Cashout] Open Tremendous Link')).toEqual([])
  await finish(phone)
  await phone.expectRoute('TaskList')
  await phone.open('Cashout')
  await expect(phone.front.getByRole('group', { name: '4,200 pts' })).toContainText('Processing')

  server.account('ann').user.points = 3000
  await phone.restart()
  await expectBalance(phone, 3000)
  await toEmailPage(phone)
  await giveEmail(phone)
  await button(dialog(phone, 'Pending Review'), 'Done').click()
  await phone.expectRoute('TaskList')
  await expect(phone.page.getByRole('alertdialog')).toBeHidden()
})

test('the code page stays while its call runs, says when the outcome is open, and pays once', async ({
  phone,
  server,
}) => {
  await phone.always('InAppBrowser.open', 'closed')
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  const reconnect = await cutOff(server, VERIFY, async () => {
    await verify(phone)
    await expect(button(phone.front, 'Back')).toBeHidden()
    await goBack(phone)
  })
  await expect(openOutcome(phone)).toBeVisible()
  await expect(phone.page.getByRole('alertdialog')).toBeHidden()

  await verify(phone)
  await expect.poll(() => phone.events('Cashout Error')).toHaveLength(2)
  await expect(openOutcome(phone)).toBeVisible()
  reconnect()
  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  expect(server.calls(VERIFY)).toHaveLength(1)
  expect(await phone.events('Cashout Success')).toMatchObject([{ points: 4200 }])
})

test('who goes back from an open outcome finds the payout in the list', async ({ phone, server }) => {
  await goBackFromOpenOutcome(phone, server)
  await button(phone.front, 'Close').click()

  await expect(phone.front.getByRole('group', { name: '4,200 pts' })).toBeVisible()
  await expect(phone.front).toContainText('0 pts=$0.00')
})

test('who goes back from an open outcome and asks for a new code gets the success page and the link', async ({
  phone,
  server,
}) => {
  await goBackFromOpenOutcome(phone, server)
  await button(phone.front, 'Begin Cash Out').click()
  await giveEmail(phone)

  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  await phone.front.getByRole('button', { name: 'Open again' }).dispatchEvent('click')
  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $4.20 reward')
  expect(server.calls(SEND_CODE)).toHaveLength(1)
})

test('a link that arrives during the payout call waits until the outcome has been shown', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  const release = server.hold(VERIFY)
  await verify(phone)
  await expect.poll(() => server.calls(VERIFY)).toHaveLength(1)
  await phone.emit('Branch.link', { params: { screen: 'referrals' } })
  release()

  await button(browser(phone), 'Close').click()
  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  expect(await phone.events('Enter via Deeplink')).toEqual([])
  await button(phone.front, 'Finish').dispatchEvent('click')
  await phone.expectRoute('Referrals')
})

test('a link also waits for a payout that is found only later', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  const reconnect = await cutOff(server, VERIFY, () => verify(phone))
  await expect(openOutcome(phone)).toBeVisible()
  await phone.emit('Branch.link', { params: { screen: 'referrals' } })
  reconnect()

  await expectOutcome(phone, 'Cash Out Successful', '$4.20')
  expect(await phone.events('Enter via Deeplink')).toEqual([])
  await button(phone.front, 'Finish').dispatchEvent('click')
  await phone.expectRoute('Referrals')
})

test('after a wrong code a link opens again', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  await phone.front.getByLabel('Code').fill('9999')
  await verify(phone)
  await expect(phone.page.getByRole('alertdialog')).toContainText('Incorrect verification code')

  await phone.emit('Branch.link', { params: { screen: 'referrals' } })
  await phone.expectRoute('Referrals')
})

test('the payout link does not open again over the pages after the cash-out', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await toTypedCode(phone)
  await verify(phone)
  await button(browser(phone), 'Close').click()
  await finish(phone)
  await phone.expectRoute('TaskList')
  await phone.page.clock.fastForward(6000)
  expect(await phone.events('[Cashout] Open Tremendous Link')).toHaveLength(1)
})

test('after a face check the payout link opens once by itself, wherever the user is by then', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.always(SCAN, 'scan')
  await toFaceCheck(phone)
  await verify(phone)
  await expectOutcome(phone, 'Cash Out Successful', '$12.35')
  await finish(phone)
  await phone.expectRoute('TaskList')
  await phone.page.clock.fastForward(6000)
  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $12.35 reward')
  await button(browser(phone), 'Close').click()
  await phone.page.clock.fastForward(12_000)
  expect(await phone.events('[Cashout] Open Tremendous Link')).toHaveLength(1)
})

test("the browser's forward button does not reopen a finished cash-out", async ({ phone }) => {
  await phone.always(SCAN, 'scan')
  await toFaceCheck(phone)
  await verify(phone)
  await expectOutcome(phone, 'Cash Out Successful', '$12.35')
  await expect(phone.page).toHaveURL(/\/CashoutSuccessPage$/)
  await finish(phone)
  await expect(phone.page).toHaveURL(/TaskList$/)

  for (const steps of [1, 3]) {
    const routesSeen = await phone.page.evaluate(async (steps) => {
      const seen = new Set<string | undefined>()
      window.app.nav.addListener('state', () => seen.add(window.app.route()))
      history.go(steps)
      await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
      return [...seen.add(window.app.route())]
    }, steps)
    expect(routesSeen).toEqual(['TaskList'])
    await expect(phone.page).toHaveURL(/TaskList$/)
  }
  await phone.expectRoute('TaskList')
})

test('a code that is sent after the user has gone back does not take the page from them', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await toEmailPage(phone)
  const release = server.hold(SEND_CODE)
  await giveEmail(phone)
  await button(phone.front, 'Back').click()
  await phone.expectRoute('CashoutInstructions')

  release()
  const isSending = () =>
    JSON.stringify(window.app.store.getState().pendingRequests).match(/"action":"send2FA"[^}]*"isPending":true/)
  await expect.poll(() => phone.page.evaluate(isSending)).toBeNull()
  await button(phone.front, 'Close').click()
  await phone.expectRoute('CashoutLandingPage')
})
