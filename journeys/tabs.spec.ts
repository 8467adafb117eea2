import { addTask, tasksOf } from '../server/api/tasks'
import { stopClock } from './support/accountSteps'
import { tabButton } from './support/frameSteps'
import { expect, test } from './support/journey'

const SCAN_EVENT = '[ReceiptScanner] Receipt Tab Icon Scan Receipts Click'

test('the tabs, the camera and the points pill lead where they say', async ({ phone }) => {
  await phone.start({ user: 'ann', experiments: { NEW_ACCOUNTS_PAGE: 'NEW_PAGE' } })
  const pill = phone.page.getByRole('button', { name: '5,150 PTS' })
  await expect(phone.page.getByRole('button', { name: 'Menu' })).toHaveText('AL')
  await expect(phone.page.getByText('Available to cash out!')).toBeHidden()

  await tabButton(phone, 'Gaming').click()
  await phone.expectRoute('Gaming')
  await expect(tabButton(phone, 'Gaming')).toHaveAttribute('aria-selected', 'true')

  await phone.open('Accounts')
  await expect(phone.page.getByRole('heading', { name: 'Connections & Data' })).toBeVisible()
  await expect(pill).toBeHidden()
  await phone.page.getByRole('button', { name: 'Back', exact: true }).click()
  await phone.expectRoute('TaskList')

  await pill.click()
  await phone.expectRoute('Earnings')
  expect(await phone.events('[AppStructure] User Navigates to cashout')).toMatchObject([{ source: 'PointsHeader' }])
  await phone.back()

  await phone.page.waitForFunction(() => window.app.store.getState().policyAuthorization.personalized_ads)
  await phone.page.getByRole('button', { name: 'Scan a receipt', exact: true }).click()
  await phone.expectRoute('ReceiptScanner')
  expect(await phone.events(SCAN_EVENT)).toMatchObject([{ policyAuthorization: true }])
})

test('a new user sees the way to the first cash-out, is kept from barred games, and is asked before a scan', async ({
  phone,
  server,
}) => {
  server.account('ben').user.bannedFeatures = ['NativeOffers']
  await phone.start({ user: 'ben', experiments: { CASHOUT_PROGRESS_BAR: 'progress' } })
  await expect(tabButton(phone, 'Gaming')).toBeDisabled()

  await phone.page.getByRole('button', { name: '1,750 PTS away from cash out' }).click()
  await phone.expectRoute('Earnings')
  expect(await phone.events('[CashoutProgressBar] User Navigates to Earnings')).toHaveLength(1)
  await phone.back()

  await phone.page.getByRole('button', { name: 'Scan a receipt', exact: true }).click()
  await phone.expectRoute('ReceiptsDataDividendsOptInPageOne')
  expect(await phone.events(SCAN_EVENT)).toEqual([])
})

test('the pill lights up for one second when its number changes', async ({ phone, server }) => {
  const pill = phone.page.getByRole('button', { name: /^[\d,]+ PTS$/ })
  const isLit = () => expect.poll(async () => !/gradient\([^;]*black/.test(await pill.innerHTML()))
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await expect(pill).toHaveText('5,150 PTS')
  await stopClock(phone)
  await isLit().toBe(false)

  server.account('ann').user.points += 100
  await phone.toBackground()
  await phone.toForeground()
  await expect(pill).toHaveText('5,250 PTS')
  await phone.page.clock.runFor(900)
  await isLit().toBe(true)
  await phone.page.clock.runFor(200)
  await isLit().toBe(false)
})

test('the pill counts a claim at once, and the Home button takes Home back to its top', async ({ phone, server }) => {
  const ben = server.account('ben')
  tasksOf(ben).incomplete = []
  addTask(ben, { type: 'email_sync', description: 'Receipts', amount: 150 })
  server.hold('PUT /tasks/:id')
  await phone.start({ user: 'ben', experiments: { CASHOUT_PROGRESS_BAR: 'progress' } })
  await phone.front.getByRole('region', { name: 'Claims' }).getByRole('button', { name: 'Claim', exact: true }).click()
  await expect(phone.page.getByRole('button', { name: '1,400 PTS', exact: true })).toBeVisible()
  await expect(phone.page.getByRole('button', { name: '1,600 PTS away from cash out' })).toBeVisible()

  const list = phone.page.getByTestId('task-list')
  const scrolled = () => expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop))
  await list.evaluate((view) => void (view.scrollTop = 100))
  await scrolled().toBeGreaterThan(0)
  await tabButton(phone, 'Home').click()
  await scrolled().toBe(0)
})
