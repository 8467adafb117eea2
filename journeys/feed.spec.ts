import { addTask } from '../server/api/tasks'
import type { LocalServer } from '../server/server'
import { START_COHORTS } from '../server/startCohorts'
import { withinOneDay } from '../simulator/withinOneDay'
import { aMinuteLater, bareHeadings, card, expectFeed, skeleton } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { headings } from './support/pageSteps'

const readsOf = (server: LocalServer) =>
  server.calls().flatMap(({ call }) => (call.startsWith('GET') && !call.startsWith('GET /site') ? [call] : []))

/** The text of each element in the list for which the browser reported a layout shift. */
const jumpsInList = (phone: PhoneDriver) =>
  phone.front.getByTestId('task-list').evaluate((list) => {
    const observer = new PerformanceObserver(() => {})
    observer.observe({ type: 'layout-shift', buffered: true })
    const shifts = observer.takeRecords() as (PerformanceEntry & { sources: { node: Node | null }[] })[]
    return shifts.flatMap(({ sources }) =>
      sources.flatMap(({ node }) => (list.contains(node) ? [node?.textContent] : [])),
    )
  })

test('Home loads behind its skeleton, asks for everything once, and then stands still', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { HEALTH_KIT_EXPERIMENT: 'shortPermissionList' } })
  await expectFeed(phone)
  await expect(card(phone, 'Complete Level 1 Tasks')).toBeVisible()

  // From here on the user is known at the start, so Home appears while the start's own requests run.
  const before = readsOf(server).length
  const releases = ['GET /user', 'GET /datalink/status'].map(server.hold)
  const showClaims = server.hold('GET /tasks/incomplete')
  // However slow the machine: the deal card asks for the attributes too, and five seconds later they are due again.
  await phone.page.clock.setFixedTime(withinOneDay())
  await phone.restart()
  await expect(skeleton(phone)).toBeVisible()
  showClaims()
  await expect(phone.front.getByText('Claims (5)')).toBeAttached()
  await expect(phone.front.getByTestId('lower-sections')).toBeAttached()
  for (const release of releases) release()
  await expectFeed(phone)

  await expect(headings(phone)).toContainText(['Your Daily Savings', 'Claims', 'Challenges', 'More Earnings'])
  expect(await bareHeadings(phone)).toEqual([])
  expect(await jumpsInList(phone)).toEqual([])
  const reads = readsOf(server).slice(before)
  expect(reads).toEqual([...new Set(reads)])
  expect(reads).toEqual(
    expect.arrayContaining(['GET /user', 'GET /linkedAccounts', 'GET /user/pointsMap', 'GET /health/sources']),
  )

  await aMinuteLater(phone)
  addTask(server.account('ann'), { type: 'retailer_weekly', amount: 5, description: 'Fresh from the server' })
  const release = server.hold('GET /spotlightFeatures')
  await phone.front.getByText('Your Daily Savings').hover()
  await phone.page.mouse.wheel(0, -400)
  await expect(phone.front.getByText('Claims (6)')).toBeVisible()
  await expect(skeleton(phone)).toBeHidden()
  release()
  expect(await phone.events('Refresh Task List')).toHaveLength(1)
  expect(await phone.callsTo('Haptics.medium')).toHaveLength(1)
  expect(await phone.callsTo('Adjoe.init')).toEqual([])
})

test('the claims wait neither for the lower sections nor for the checklist, and nothing jumps later', async ({
  phone,
  server,
}) => {
  await phone.page.route('**/LowerSections-*.js', (script) => script.abort())
  const release = server.hold('GET /datalink/status')
  await phone.start({ user: 'ann', experiments: START_COHORTS })
  await expect(phone.front.getByText("We couldn't load more ways to earn.")).toBeAttached()
  await expect(skeleton(phone)).toBeHidden()
  await expect(phone.front.getByText('Claims (5)')).toBeVisible()

  await phone.page.unroute('**/LowerSections-*.js')
  await expect(phone.front.getByTestId('lower-sections')).toBeAttached()
  release()
  await expectFeed(phone)
  await expect(card(phone, 'Complete Level 1 Tasks')).toBeVisible()
  expect(await jumpsInList(phone)).toEqual([])
})

test('neither a silent server nor a failing partner holds Home back', async ({ phone, server }) => {
  server.always('GET /spotlightFeatures', 'silent')
  phone.next('Adjoe.init', 'failure')
  await phone.start({ user: 'ann', os: 'android' })
  await expect(skeleton(phone)).toBeVisible()
  await expectFeed(phone)

  await expect.poll(() => phone.events('Failed to initialize adjoe SDK')).toHaveLength(1)
  expect(await phone.callsTo('Adjoe.init')).toMatchObject([['(secret)', { playtimeUserProfile: {} }]])
  await expect
    .poll(() => phone.callsTo('FirebaseAnalytics.logEvent'))
    .toContainEqual(expect.arrayContaining(['ViewTaskList']))
})

test('Home says that the server is away, and fills by itself when it is back', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  const serverReturns = server.always('GET /:path', 503)
  const restOfItReturns = server.always('GET /:subject/:path', 503)
  await phone.restart()

  const dialog = phone.page
    .getByRole('dialog')
    .or(phone.page.getByRole('alertdialog'))
    .filter({ hasText: 'Something went wrong' })
    .last()
  await dialog.getByRole('button', { name: 'Close' }).click()
  await expectFeed(phone)
  await expect(card(phone, 'Side Hustles')).toBeVisible()
  await expect(phone.front.getByText('Your Daily Savings')).toBeHidden()

  serverReturns()
  restOfItReturns()
  await expect(phone.front.getByText('Claims (5)')).toBeVisible()
  await expect(phone.front.getByText('Your Daily Savings')).toBeVisible()
  await expect(card(phone, 'Complete Level 1 Tasks')).toBeVisible()
})
