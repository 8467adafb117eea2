import { daysAgo } from '../server/accounts'
import { scansOf } from '../server/api/scans'
import { sampleReceipts } from '../simulator/receipts'
import { readOpenOutcome } from './support/accountSteps'
import { expectBalance, expectFeed } from './support/feedSteps'
import { tabButton } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { openLink, press } from './support/pageSteps'

const SCAN = 'POST /receipts/scan'

const tapCamera = (phone: PhoneDriver) =>
  phone.page.getByRole('button', { name: 'Scan a receipt', exact: true }).click()
const answer = (phone: PhoneDriver, dialog: string, button: string) =>
  phone.page.getByRole('dialog', { name: dialog }).getByRole('button', { name: button, exact: true }).click()
const scan = (phone: PhoneDriver, outcome = 'Scan a receipt') => answer(phone, 'Receipt scanner', outcome)
const storeOf = ({ page }: PhoneDriver) => page.evaluate(() => window.app.store.getState())

async function startAtHome(phone: PhoneDriver, start: Parameters<PhoneDriver['start']>[0] = {}) {
  await phone.start({ user: 'ann', ...start })
  await expectFeed(phone)
  await phone.page.waitForFunction(() => window.app.store.getState().policyAuthorization.personalized_ads)
}

async function expectHomeAfter(phone: PhoneDriver, openings: number) {
  await phone.expectRoute('TaskList')
  await expectFeed(phone)
  expect(await phone.callsTo('ReceiptScanner.showScanner')).toHaveLength(openings)
  expect((await storeOf(phone)).receipts.isReceiptScanOpen).toBe(false)
}

test('a scan shows each bonus and the receipt, and closing does not open the camera again', async ({
  phone,
  server,
}) => {
  const ann = server.account('ann')
  scansOf(ann).times = []
  await startAtHome(phone, { experiments: { RECEIPT_SCAN_V3: 'combined' } })
  await tapCamera(phone)
  await scan(phone)
  await expect(phone.front).toContainText('You earned 105 pts')
  await expect(phone.front.getByRole('listitem')).toHaveText([/First scan100\spts/, /Receipt Scan5\spts/])
  await expect(phone.front).toContainText('Scan 6 more by Sunday to earn 50 pts!')
  await expect(phone.front.getByRole('group', { name: 'Receipt' })).toHaveText(
    /Corner Market\d\d\/\d\d\/\d{4}OAT MILK\$4\.50SOURDOUGH BREAD\$6\.25ITEMS: 2TOTAL: \$10\.75/,
  )
  await expect(phone.front).not.toContainText('Redeem Here')

  scansOf(ann).times = [daysAgo(7), daysAgo(14)]
  await press(phone, 'Scan Another Receipt')
  await scan(phone)
  await expect(phone.front.getByRole('listitem')).toHaveText([/🍕3-Week scan streak25\spts/, /Receipt Scan5\spts/])
  await press(phone, 'Close')

  await expectHomeAfter(phone, 2)
  expect(ann.user.points).toBe(4200 + 105 + 30)
  await expect.poll(async () => (await storeOf(phone)).auth.currentUser.points).toBe(ann.user.points)
  const source = { source: 'ReceiptButtonNavigator' }
  expect(await phone.events('[ReceiptScanner] Scan Complete')).toMatchObject([source, source])
})

test('a refused receipt offers the retry that the server chose', async ({ phone, server }) => {
  await startAtHome(phone)
  await phone.open('ReceiptScanner')
  await scan(phone, 'Scan an unreadable receipt')
  await expect(phone.front).toContainText("We couldn't read that receipt")
  await press(phone, 'Try Scanning Again')
  await scan(phone, 'Scan an old receipt')
  await expect(phone.front).toContainText('Only receipts of the last 30 days earn points.')

  scansOf(server.account('ann')).times = Array.from({ length: 15 }, () => daysAgo(0))
  await press(phone, 'Scan Another Receipt')
  await scan(phone)
  await press(phone, 'Done')
  await expectHomeAfter(phone, 3)
  expect(await phone.events('[ReceiptScanner] Scan Not Valid')).toMatchObject(
    ['unreadable', 'expired', 'limit'].map((code) => ({ err: { code }, source: 'spotlight' })),
  )
})

for (const os of ['ios', 'android'] as const) {
  test(`a scan on ${os} whose answer is lost shows its points, and is paid once`, async ({ phone, server }) => {
    const ann = server.account('ann')
    const before = ann.user.points
    await startAtHome(phone, { os, permissions: { tracking: 'granted', camera: 'granted' } })
    server.next(SCAN, 'lost')
    await tapCamera(phone)
    await scan(phone)
    await expect(phone.front).toContainText('You earned 5 pts')
    await press(phone, 'Close')
    await expectBalance(phone, before + 5)
  })
}

test('a scan without an answer is open after a minute, and is not sent again', async ({ phone, server }) => {
  await phone.page.clock.install()
  await startAtHome(phone)
  server.next(SCAN, 'silent')
  await tapCamera(phone)
  await scan(phone)
  await expect.poll(() => server.calls(SCAN)).toHaveLength(1)
  await expect(phone.front).toContainText('Loading...')
  await phone.page.clock.fastForward(61_000)
  await readOpenOutcome(phone, 'your receipt may have been counted already')
  await expectHomeAfter(phone, 1)
  expect(server.calls(SCAN)).toHaveLength(1)

  await tapCamera(phone)
  await scan(phone, 'Scan an old receipt')
  await expect(phone.front).toContainText('This receipt is too old')
  await press(phone, 'Close')
  await expectHomeAfter(phone, 2)
  expect(await phone.events('Close ReceiptScanError page')).toHaveLength(1)
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a link to a tab that arrives during a scan waits until its result is left`, async ({
    phone,
    server,
  }) => {
    await startAtHome(phone, { os, permissions: { tracking: 'granted', camera: 'granted' } })
    for (const [receipt, result] of [
      ['Scan a receipt', 'You earned 5 pts'],
      ['Scan an old receipt', 'This receipt is too old'],
    ]) {
      const release = server.hold(SCAN)
      await tapCamera(phone)
      await scan(phone, receipt)
      await openLink(phone, 'referrals')
      release()
      await expect(phone.front).toContainText(result)
      await press(phone, 'Close')
      await phone.expectRoute('Referrals')
      await phone.open('TaskList')
    }
    expect(server.calls(SCAN)).toHaveLength(2)
  })
}

test('a cancelled scan closes the consent pages before it too', async ({ phone }) => {
  await phone.start({ user: 'ben' })
  await tapCamera(phone)
  await press(phone, 'Turn On Data Dividends')
  await press(phone, 'Scan Receipts')
  await scan(phone, 'Cancel')
  await expectHomeAfter(phone, 1)
  expect(await phone.events('[ReceiptScanner] Scan Cancelled')).toHaveLength(1)

  await phone.open('Receipts')
  await scan(phone, 'Cancel')
  await expectHomeAfter(phone, 2)
})

test('without the camera the flow closes behind an alert', async ({ phone }) => {
  const dismiss = (name: string) => phone.page.getByRole('alertdialog', { name }).getByRole('button').click()
  await startAtHome(phone, { os: 'android' })
  await phone.next('Permissions.request', 'denied')
  await tapCamera(phone)
  await dismiss('Camera Access Needed')
  await expectHomeAfter(phone, 0)

  await phone.next('Permissions.request', 'granted')
  await tapCamera(phone)
  await scan(phone, 'The camera fails')
  await dismiss('Error Scanning Receipt')
  await expectHomeAfter(phone, 1)
})

for (const [cohort, goal, bonus] of [
  ['volumeOnly', 7, 50],
  ['combined', 7, 50],
  ['combinedGradual', 5, 25],
] as const) {
  test(`the weekly goal of "${cohort}" pays its bonus`, async ({ phone, server }) => {
    scansOf(server.account('ann')).times.unshift(...Array.from({ length: goal - 1 }, () => daysAgo(0)))
    await startAtHome(phone, { experiments: { RECEIPT_SCAN_V3: cohort } })
    await tapCamera(phone)
    await scan(phone)
    await expect(phone.front).toContainText(`You earned ${bonus + 5} pts`)
    await expect(phone.front).toContainText(`You got ${bonus} bonus pts for ${goal} scans in a week.`)
    await expect(phone.front.getByRole('img', { name: `${goal} of ${goal} receipts scanned` })).toBeVisible()
  })
}

test('the reminders of Magic Receipts show until each is switched off', async ({ phone, server }) => {
  const [ENTRY, TURN_OFF, HELP] = [/Redeem Here/, "Don't Show Me This Again", 'Did you add an offer?']
  async function enterAfterScan() {
    await tapCamera(phone)
    await scan(phone)
    await phone.front.getByRole('button', { name: ENTRY }).click()
  }
  async function visitOffers() {
    await press(phone, 'Redeem Offers')
    await answer(phone, 'Magic Receipts', 'Close')
  }
  await startAtHome(phone, { experiments: { MAGIC_RECEIPTS: 'test' } })
  await enterAfterScan()
  await answer(phone, 'Hold onto your receipt!', TURN_OFF)

  for (const button of ['Got it', TURN_OFF]) {
    await visitOffers()
    await answer(phone, HELP, button)
    await expect(phone.page.getByRole('dialog', { name: HELP })).toBeHidden()
  }
  await visitOffers()
  await expectHomeAfter(phone, 1)
  expect(await phone.callsTo('RNMagicReceipts.initializeSDK')).toEqual([[String(server.account('ann').user.id)]])
  expect(await phone.events('[MagicReceipts] Show Help Message')).toHaveLength(2)

  await enterAfterScan()
  await phone.expectRoute('MagicReceiptsStart')
})

test('a receipt that the scanner reports twice is sent once, and its result opens over no other page', async ({
  phone,
  server,
}) => {
  await startAtHome(phone)
  const release = server.hold(SCAN)
  await tapCamera(phone)
  await scan(phone)
  await phone.emit('ReceiptScanner.onScanComplete', { receipt: sampleReceipts(1) })
  await expect.poll(() => server.calls(SCAN)).toHaveLength(1)
  await phone.back()
  await phone.expectRoute('TaskList')
  release()
  await expect(phone.page.getByRole('alert')).toContainText('Receipt scanned: you earned 5 pts')
  await expectHomeAfter(phone, 1)
  expect(server.calls(SCAN)).toHaveLength(1)
})

test('a scan in the tab "Receipts" is told on the page to which the user has gone', async ({ phone, server }) => {
  await startAtHome(phone)
  for (const [receipt, leave, told] of [
    ['Scan an old receipt', () => press(phone, 'Close'), 'Only receipts of the last 30 days earn points.'],
    ['Scan a receipt', () => tabButton(phone, 'Home').click(), 'you earned 5 pts'],
  ] as const) {
    const release = server.hold(SCAN)
    await phone.open('Receipts')
    await scan(phone, receipt)
    await leave()
    await phone.expectRoute('TaskList')
    release()
    await expect(phone.page.getByRole('alert')).toContainText(told)
    await phone.expectRoute('TaskList')
  }
})
