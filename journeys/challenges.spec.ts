import { checklistOf } from '../server/api/checklist'
import { consentsOf } from '../server/api/consents'
import type { DataLinkTask } from '../src/api/records/checklist'
import { aMinuteLater, backToFeed, bareHeadings, card, expectFeed, routeInFront } from './support/feedSteps'
import { expect, test } from './support/journey'

const LEVEL_1: DataLinkTask[] = ['data_dividends_opt_in', 'intro_survey', 'retailer_amazon_link']

test('a challenge runs from unlocking to its bonus, each with one press', async ({ phone, server }) => {
  const ben = server.account('ben')
  await phone.start({ user: 'ben' })

  const unlocked = server.hold('POST /datalink/activate')
  await phone.front.getByRole('button', { name: 'Unlock Level 1' }).click({ clickCount: 3 })
  unlocked()
  await expect(card(phone, 'Complete Level 1 Tasks')).toContainText(/6 days left.*0\/3 Tasks/)
  expect(server.calls('POST /datalink/activate')).toHaveLength(1)
  expect(await phone.events('[DataLinkChecklist] Activate Checklist Clicked')).toMatchObject([
    { checklist: { level: 1 } },
  ])

  await card(phone, 'Take Intro Survey').getByRole('button', { name: 'Start' }).click()
  await expect
    .poll(() => routeInFront(phone))
    .toMatchObject({ name: 'Survey', params: { task: { Survey: { id: 1 } } } })
  checklistOf(ben).done.add('intro_survey')
  await aMinuteLater(phone)
  await backToFeed(phone)
  await expect(card(phone, 'Take Intro Survey').getByRole('img', { name: 'Done' })).toBeVisible()
  await expect(phone.front.getByText('1/3 Tasks')).toBeVisible()

  checklistOf(ben).done = new Set(LEVEL_1)
  await aMinuteLater(phone)
  await phone.toBackground()
  await phone.toForeground()
  const paid = server.hold('POST /datalink/claimBonus')
  await phone.front.getByRole('button', { name: 'Claim 100 pts' }).click({ clickCount: 3 })
  paid()
  await expect(phone.front).toContainText(
    /You completed Level 1 and got 100\spts\.\s+Complete Level 2 by \w+day, .* another 200\spoints\./,
  )
  expect(server.calls('POST /datalink/claimBonus')).toHaveLength(1)

  await phone.front.getByRole('button', { name: 'Start Level 2' }).click()
  await expect(card(phone, 'Complete Level 2 Tasks')).toContainText('200PTS')
  await expect(phone.page.getByText('1,350 PTS')).toBeVisible()
  expect(ben.user.points).toBe(1350)
})

test('a bonus that fails can be claimed again, and the last one ends the challenge', async ({ phone, server }) => {
  const done = new Set(['email_link', 'location_rewards', 'browser_extension_install'])
  Object.assign(checklistOf(server.account('ann')), { level: 3, done })
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.open('MoreEarnings', { challengesOrMoreEarnings: 'challenges' })
  await expect(phone.front.getByRole('heading', { name: 'Levels' })).toBeVisible()
  const claim = phone.front.getByRole('button', { name: 'Claim 300 pts' })

  server.next('POST /datalink/claimBonus', 500)
  await claim.click()
  await expect(phone.page.getByRole('alert')).toContainText("We couldn't confirm your bonus")
  await claim.click()
  await expect(phone.front).toContainText('You are all set up to maximize savings!')

  await phone.front.getByRole('button', { name: 'Done' }).click()
  await phone.expectRoute('MoreEarnings')
  await expect(phone.front.getByRole('heading', { name: 'Levels' })).toBeHidden()
})

test('an unlocking whose answer is lost ends on the level of the server', async ({ phone, server }) => {
  await phone.start({ user: 'ben' })
  await expectFeed(phone)

  server.next('POST /datalink/activate', 'lost')
  await phone.front.getByRole('button', { name: 'Unlock Level 1' }).click()

  await expect(card(phone, 'Complete Level 1 Tasks')).toContainText('0/3 Tasks')
  await expect(phone.page.getByRole('alert')).toBeHidden()
  expect(server.calls('POST /datalink/activate')).toHaveLength(1)
})

test('who has done Level 1 before unlocking it is told of the bonus', async ({ phone, server }) => {
  checklistOf(server.account('ben')).done = new Set(LEVEL_1)
  await phone.start({ user: 'ben' })
  await phone.open('ChallengesHome')
  await expect(phone.front.getByText('Complete challenges before they expire')).toBeVisible()
  await expect.poll(() => bareHeadings(phone)).toEqual([])

  await phone.front.getByRole('button', { name: 'Unlock Level 1' }).click()
  await expect(phone.front).toContainText("You already completed Level 1. Here's a 100 pts bonus!")
  await expect(phone.front.getByRole('img', { name: 'Done' })).toHaveCount(3)

  await phone.front.getByRole('button', { name: 'Done' }).click()
  await phone.front.getByRole('button', { name: 'Close' }).click()
  await phone.expectRoute('TaskList')
  await expect(phone.front.getByRole('heading', { name: 'Challenges' })).toBeHidden()
})

const store = (retailerId: string) => ({ retailerId, source: `data_link_checklist_${retailerId}` })

const STARTS = [
  { task: 'data_dividends_opt_in', title: 'Enable Data Dividends', family: 'DataDividends', flow: 'DataDividends' },
  { task: 'email_link', title: 'Link Email Receipts', family: 'EmailLink', flow: 'EmailLogin' },
  {
    task: 'retailer_amazon_link',
    title: 'Link Amazon Receipts',
    family: 'RetailerLink',
    flow: 'NewLinkedMerchantAccount',
    params: store('amazon'),
  },
  {
    task: 'retailer_walmart_link',
    title: 'Link Walmart Receipts',
    family: 'RetailerLink',
    flow: 'NewLinkedMerchantAccount',
    params: store('walmart'),
  },
  { task: 'plaid_link', title: 'Link Purchases', family: 'PlaidLink', flow: 'InAppFirstBankLink' },
  { task: 'location_rewards', title: 'Enable Location Rewards', family: 'LocationRewards', flow: 'LocationRewards' },
  {
    task: 'receipt_scan',
    title: 'Scan a Receipt',
    family: 'ReceiptScan',
    flow: 'ReceiptScan',
    params: { source: 'DataChecklist' },
  },
  {
    task: 'browser_extension_install',
    title: 'Install Browser Extension',
    family: 'BrowserExtension',
    flow: 'BrowserExtension',
  },
]

test('each task starts its flow; one that has nowhere to go stays, an unknown one is left out', async ({
  phone,
  server,
}) => {
  const types = [...STARTS.map(({ task }) => task), 'savings_survey', 'intro_survey', 'walk_the_dog']
  const level = { level: {}, group: 1, UserDataLinkLevelTasks: types.map((taskType) => ({ taskType })) }
  const body = { showDataLinkChecklistExperience: true, activeUserDataLinkLevel: level }
  server.always('GET /datalink/status', { status: 200, body })
  server.always('GET /tasks/incomplete', 404)
  Object.assign(consentsOf(server.account('ben')), { personalized_ads: true, anonymous_research: true })
  await phone.always('ReceiptScanner.showScanner', 'silence')
  await phone.start({ user: 'ben' })
  const start = (title: string) => card(phone, title).getByRole('button', { name: 'Start' }).click()
  const flowInFront = () => phone.page.evaluate(() => window.app.nav.getRootState()!.routes.at(-1)!.name)
  await expect(card(phone, 'Complete Level 1 Tasks').getByRole('button')).toHaveCount(10)

  for (const { task, title, family, flow, params } of STARTS) {
    await start(title)
    await expect.poll(flowInFront).toBe(flow)
    if (params) await expect.poll(() => routeInFront(phone)).toMatchObject({ params })
    const opened = await phone.events(`[${family}] Opened from DataLinkChecklist`)
    expect(opened.at(-1)).toMatchObject({ task, source: 'DataLinkChecklist' })
    await backToFeed(phone)
  }

  await start('Take Savings Survey')
  await start('Take Intro Survey')
  await expect(phone.page.getByRole('alert').filter({ hasText: "The survey isn't available" })).toBeVisible()
  expect(await flowInFront()).toBe('Home')
  expect(await phone.events('[DataLinkChecklist] Start Task Clicked')).toHaveLength(10)
})
