import { retailersOf } from '../server/api/receipts'
import { START_COHORTS } from '../server/startCohorts'
import { aMinuteLater, expectBalance, expectFeed } from './support/feedSteps'
import { openFromSidebar, tabButton } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { linkEverySource, NEWCOMER, scanReceipt, signIn, signUpAndOnboard } from './support/newcomerSteps'
import { heldSignIns } from './support/shopSteps'

/** The passwords, cookies and tokens that the simulated partners and the local server hand out. */
const SECRET = /(simulated-(password|chat|public)|one-time-code|(access|refresh|link)-[\da-f]{8}-).{0,80}/g

const UPLOADS = /^POST .*(receipt|rover|health|email|chatgpt|plaid|appUsage)/i

/** Without the secure storage and the partners' own memory ("phone:…"), where a sign-in belongs. */
const storedState = ({ page }: PhoneDriver) =>
  page.evaluate(() => JSON.stringify(Object.entries(localStorage).filter(([key]) => !key.startsWith('phone:'))))

const partnerCalls = ({ page }: PhoneDriver) =>
  page.evaluate(() => window.phone.calls.map((call) => JSON.stringify(call)))

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} nothing of one person reaches the next, and no secret is sent or stored`, async ({
    phone,
    server,
    page,
  }) => {
    test.setTimeout(300_000)
    const logged: string[] = []
    page.on('console', (line) => logged.push(line.text()))
    async function expectNoSecrets() {
      const everything = [...(await partnerCalls(phone)), ...logged, await storedState(phone)]
      expect(everything.join('\n').match(SECRET)).toBeNull()
    }

    await phone.start({ os, experiments: START_COHORTS })
    await signUpAndOnboard(phone, os)
    await linkEverySource(phone)
    await scanReceipt(phone, os)
    await expectFeed(phone)
    const first = server.accounts.byPhoneNumber(NEWCOMER.number)!
    const details = [
      NEWCOMER.inbox,
      NEWCOMER.chat,
      '2025550142',
      'Cleo',
      'cleo@',
      '1990-05-04',
      '"02134',
      'Corner Market',
    ]
    const ofFirst = new RegExp(
      `(${details.join('|')}|shopper@|Harbor Credit|[":=/_]${first.user.id}\\b(?!\\.)).{0,80}`,
      'g',
    )
    await expect.poll(async () => (await storedState(phone)).match(ofFirst)).not.toBeNull()
    expect(await heldSignIns(phone)).toHaveLength(2)
    await expectNoSecrets()

    await openFromSidebar(phone, 'Log Out')
    await phone.expectRoute('Launch')
    await expect.poll(() => heldSignIns(phone)).toEqual([])
    const requestsBefore = server.calls().length
    const second = server.account('fay')
    await signIn(phone, second.user.phoneNumber)
    await expectFeed(phone)
    const callsBefore = (await partnerCalls(phone)).findIndex((call) => call.includes(`"${second.user.id}"`))

    expect(callsBefore).toBeGreaterThan(0)

    async function expectNothingOfFirst(fromCall: number) {
      await expectFeed(phone)
      await expectBalance(phone, second.user.points)
      const home = await page.locator('body').innerText()
      await openFromSidebar(phone, 'Linked Accounts')
      await expect(phone.front).toContainText('Link a Card')
      await expect(phone.front).not.toContainText(/Connected|[Ss]ynced|Syncing|Fix [Ee]rror/)

      // Each of these would start a collection for a source that is still linked.
      await aMinuteLater(phone)
      await phone.toBackground()
      await phone.emit('Rover.backgroundSessionStarts', { retailers: [] })
      await phone.toForeground()
      await tabButton(phone, 'Home').click()
      await expectFeed(phone)

      const requests = server.calls().slice(requestsBefore)
      const everything = [
        home,
        await page.evaluate(() => JSON.stringify(window.app.store.getState())),
        // Removing the first person's inbox has to name it.
        ...(await partnerCalls(phone)).slice(fromCall).filter((call) => !call.includes('unlinkEmailAccount')),
        ...requests.map(({ url, body }) => url + JSON.stringify(body)),
      ]
      expect(everything.join('\n').match(ofFirst)).toBeNull()
      await expect.poll(async () => (await storedState(phone)).match(ofFirst)).toBeNull()
      expect(requests.map(({ call }) => call).filter((call) => UPLOADS.test(call))).toEqual([])
      await expectNoSecrets()
    }

    await expectNothingOfFirst(callsBefore)
    await phone.restart()
    await expectNothingOfFirst(0)
    expect(await page.evaluate(() => window.phone.memory('Microblink.inboxes', []).get())).toEqual([])
    expect(retailersOf(second).uploads).toEqual([])
  })
}
