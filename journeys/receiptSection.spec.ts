import { daysAgo } from '../server/accounts'
import { scansOf } from '../server/api/scans'
import { FIX_CLICKED } from './support/accountsTabSteps'
import { aMinuteLater, backToFeed, card, expectFeed, pressOnCard } from './support/feedSteps'
import { openFromSidebar } from './support/frameSteps'
import { expect, test } from './support/journey'
import { signIn } from './support/newcomerSteps'
import { press } from './support/pageSteps'
import { acceptAndContinue, answerSignIn, breakShop, changeShop, linkShop, WITH_ROVER } from './support/shopSteps'

const RECEIPTS = { RECEIPT_SCAN_V3: 'combined' }

test('the challenges follow a scan, and both they and the section open the scanner', async ({ phone, server }) => {
  scansOf(server.account('ann')).times = Array.from({ length: 4 }, () => daysAgo(0))
  await phone.start({ user: 'ann', experiments: { RECEIPT_SCAN_V3: 'combinedGradual', MAGIC_RECEIPTS: 'test' } })
  await expectFeed(phone)
  await expect(card(phone, 'Fifth Scan Bonus')).toContainText(/7 days leftBefore \w+day \d+:\d\d\s[AP]M/)
  await expect(card(phone, '1-Week Scan Streak')).toContainText('Keep the streak next week to earn 25 pts')

  await phone.next('ReceiptScanner.showScanner', 'receipt')
  await pressOnCard(phone, 'Scan 5 Receipts', 'Claim')
  await expect(phone.front).toContainText('You earned 55 pts')
  await press(phone, 'Close')
  await expect(card(phone, 'Scan 5 More Receipts').getByRole('img', { name: '0 of 5 receipts scanned' })).toBeVisible()
  await expect(card(phone, 'Fifth Scan Bonus')).toBeHidden()

  await phone.next('ReceiptScanner.showScanner', 'cancel')
  await pressOnCard(phone, 'Scan Receipts', 'Scan')
  await expect.poll(() => phone.events('[ReceiptScanner] Scan Cancelled')).toMatchObject([{ source: 'ReceiptSection' }])
  expect(await phone.events('[ReceiptScanner] ReceiptSection Scan Receipts Click')).toHaveLength(2)
  await pressOnCard(phone, 'Magic Receipts', 'Save Now')
  await phone.expectRoute('MagicReceiptsStart')
})

test('on iOS a shop has a card only while it needs a link or a repair', async ({ phone }) => {
  await phone.start({ user: 'ann', experiments: { ...RECEIPTS, ...WITH_ROVER } })
  await expectFeed(phone)
  await expect(card(phone, 'Target')).toContainText(/50\spts \+ \d+\spts\/week/)
  await pressOnCard(phone, 'Target', 'Link')
  await acceptAndContinue(phone)
  await answerSignIn(phone, 'Target')
  await press(phone, 'Done')
  await expectFeed(phone)
  await expect(card(phone, 'Target')).toBeHidden()

  await breakShop(phone, 'target')
  await card(phone, 'Target').getByText('Verify connection').click()
  await phone.expectRoute('LinkAccountStartNew')
  await backToFeed(phone)

  await linkShop(phone, 'amazon', 'Amazon')
  await changeShop(phone, 'amazon', 'roverFullCollectionSuccess')
  await changeShop(phone, 'amazon', 'forceRoverError')
  await aMinuteLater(phone)
  await card(phone, 'Amazon').getByRole('button', { name: 'Re-verify' }).last().click()
  await phone.expectRoute('RoverLoading')
  expect(await phone.events(FIX_CLICKED)).toMatchObject([
    { source: 'receipt_section', retailer_id: 'target' },
    { source: 'receipt_section', retailer_id: 'Amazon' },
  ])
})

test('on Android a linked shop offers its bonus syncs, and then the weekly sync', async ({ phone, server }) => {
  await phone.start({ user: 'ann', os: 'android', experiments: RECEIPTS })
  await expectFeed(phone)
  await expect(card(phone, 'Amazon')).toContainText('100 pts + ')
  await linkShop(phone, 'kroger', 'Kroger')
  await expect(card(phone, 'Kroger')).toContainText('13 bonus syncs left, 10pts each!')
  await pressOnCard(phone, 'Kroger', 'Bonus Sync')
  await phone.expectRoute('RetailerSuccess')

  server.always('GET /receipts/longSyncs', { status: 200, body: Array(13).fill({ retailer: 'kroger' }) })
  await backToFeed(phone)
  await expect(card(phone, 'Kroger')).toContainText('Synced today')
  await pressOnCard(phone, 'Kroger', 'Sync')
  await phone.expectRoute('RetailerSuccess')
  expect(server.calls('POST /receipts/sync/').map(({ body }) => body.lookbackDays)).toEqual([60, 7])
})

test('missing history is collected once per start, even without the section', async ({ phone }) => {
  const decisions = () => phone.events('Retailer Smooth Sync Decision')
  await phone.start({ user: 'ann', experiments: { MICROBLINK_BACKFILL: 'test' } })
  await expectFeed(phone)
  await expect(card(phone, 'Scan Receipts')).toBeHidden()
  await linkShop(phone, 'walmart', 'Walmart')
  expect(await decisions()).toEqual([])

  await phone.restart()
  await expectFeed(phone)
  expect(await decisions()).toMatchObject([{ retailer: 'walmart', shouldDoBackfill: true }])
  expect(await phone.callsTo('Microblink.smoothSync')).toHaveLength(1)
})

test('the next person on the phone has missing history collected at the next start', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { MICROBLINK_BACKFILL: 'test' } })
  await expectFeed(phone)
  await openFromSidebar(phone, 'Log Out')
  await phone.expectRoute('Launch')
  await signIn(phone, server.account('fay').user.phoneNumber)
  await expectFeed(phone)
  await linkShop(phone, 'walmart', 'Walmart')

  await phone.toBackground()
  await phone.toForeground()
  await expectFeed(phone)
  expect(await phone.events('Retailer Smooth Sync Decision')).toEqual([])
  await phone.restart()
  await expect.poll(() => phone.events('Retailer Smooth Sync Decision')).toMatchObject([{ retailer: 'walmart' }])
})
