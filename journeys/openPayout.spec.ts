import { browser, button, cutOff, expectOutcome, openOutcome, PAST, toTypedCode, verify } from './support/cashoutSteps'
import { expect, test } from './support/journey'

const VERIFY = 'POST /cashout/verify2FAWithFacetec'

for (const os of ['ios', 'android'] as const) {
  test(`${os}: a payout without an answer is explained within 20 seconds, and goes on when the answer arrives`, async ({
    phone,
    server,
  }) => {
    await phone.page.clock.install()
    await phone.start({ user: 'ann', os })
    await toTypedCode(phone)
    const release = server.hold(VERIFY)
    await verify(phone)
    await expect.poll(() => server.calls(VERIFY)).toHaveLength(1)
    await phone.page.clock.fastForward(19_000)

    await expect(phone.front.getByRole('alert')).toContainText("We couldn't confirm your cash out yet")
    await expect(button(phone.front, 'Back')).toBeHidden()
    release()
    await button(browser(phone), 'Close').click()
    await expectOutcome(phone, 'Cash Out Successful', '$4.20')
    expect(server.calls(VERIFY)).toHaveLength(1)
  })

  test(`${os}: who has left before a lost payout is found is told on Home, once`, async ({ phone, server }) => {
    await phone.always('InAppBrowser.open', 'closed')
    await phone.start({ user: 'ann', os })
    await toTypedCode(phone)
    const reconnect = await cutOff(server, VERIFY, () => verify(phone))
    await expect(openOutcome(phone)).toBeVisible()
    const read = server.calls(PAST).length
    const release = server.hold(PAST)
    reconnect()
    await expect.poll(() => server.calls(PAST).length).toBeGreaterThan(read)
    await button(phone.front, 'Back').click()
    await button(phone.front, 'Close').click()
    await phone.expectRoute('CashoutLandingPage')
    await button(phone.front, 'Close').click()
    await phone.expectRoute('TaskList')
    release()

    await phone.expectRoute('CashoutSuccessPage')
    await expectOutcome(phone, 'Cash Out Successful', '$4.20')
    await phone.restart()
    await phone.expectRoute('TaskList')
    await expect.poll(() => phone.callsTo('KeyValueStore.get')).toContainEqual(['openPayout:1001'])
    await phone.expectRoute('TaskList')
  })

  test(`${os}: the success page comes also when the browser with the payout never reports back`, async ({ phone }) => {
    await phone.next('InAppBrowser.open', 'silence')
    await phone.start({ user: 'ann', os })
    await toTypedCode(phone)
    await verify(phone)

    await expectOutcome(phone, 'Cash Out Successful', '$4.20')
    await phone.front.getByRole('button', { name: 'Open again' }).click()
    await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $4.20 reward')
  })
}
