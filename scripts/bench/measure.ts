import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { daysAgo } from '../../server/accounts'
import { offersOf } from '../../server/api/offers'
import { addTask, tasksOf } from '../../server/api/tasks'
import { startServer, type LocalServer } from '../../server/server'
import { START_COHORTS } from '../../server/startCohorts'
import type { GameName } from '../../src/api/records/games'
import { RETAILER_ORDER } from '../../src/utils/retailers/retailers'
import { pause } from '../../src/utils/time'
import { APP } from './builds'
import type { PlainBrowser, Tab } from './plainBrowser'

const FRAME = 1000 / 60
const CLAIM_POINTS = 5

/** A phone with nothing in its cache, and a server of its own. */
async function onNewPhone<Result>(
  browser: PlainBrowser,
  build: string,
  use: (tab: Tab, server: LocalServer) => Promise<Result>,
) {
  const server = await startServer({ app: resolve(build) })
  const tab = await browser.newTab()
  await tab.runFirst(readFileSync('scripts/bench/inPage.js', 'utf8'))
  try {
    return await use(tab, server)
  } finally {
    await tab.close()
    await server.close()
  }
}

type Starts = { launch: { shows: number; answers: number }; home: { drawn: number; shows: number; whole: number } }

async function start<Name extends keyof Starts>(tab: Tab, server: LocalServer, name: Name) {
  // Only on Android does each linked shop have a card on Home.
  await tab.open(`${server.url}/?measure=${name}${name === 'home' ? '&os=android' : ''}`)
  return tab.evaluate<Starts[Name]>('bench.start')
}

/** When the first screen is visible, and when a tap at that moment has shown the next slide. */
export const launch = (browser: PlainBrowser, build: string) =>
  onNewPhone(browser, build, (tab, server) => start(tab, server, 'launch'))

/** Ann has used the app on this phone before, so her tokens and persisted state exist, with every shop linked. */
async function asReturningUser(tab: Tab, server: LocalServer) {
  const { user } = server.account('ann')
  const linkedRetailers = Object.fromEntries(RETAILER_ORDER.map((key) => [key, { status: 'LINKED', longSyncs: [] }]))
  const sections = {
    auth: { isLoggedIn: true, currentUser: user },
    linkedAccount: { linkedRetailers },
    // She had offers at the last start.
    featuredGame: { quickGamingRewards: ['1', '2'] },
  }
  const stored = { version: 7, lastUserId: user.id, sections }
  const disk = { root: JSON.stringify(stored), 'phone:grants': JSON.stringify({ tracking: 'granted' }) }
  await tab.runFirst(`
    Object.assign(sessionStorage, ${JSON.stringify(server.signIn('ann'))})
    Object.assign(localStorage, ${JSON.stringify(disk)})
  `)
}

/** With the cohorts of `npm start`: when Home has rendered its claims, its skeleton has gone, and all sections show. */
export const home = (browser: PlainBrowser, build: string) =>
  onNewPhone(browser, build, async (tab, server) => {
    server.accounts.assign(START_COHORTS)
    await asReturningUser(tab, server)
    return start(tab, server, 'home')
  })

function crowd(server: LocalServer) {
  const ann = server.account('ann')
  tasksOf(ann).incomplete.length = 0
  // The claim-feed deal's window is open. The top card is no purchase, so that claiming it opens no deal page.
  ann.user.createdAt = daysAgo(7 * 28 + 5)
  addTask(ann, { type: 'email_sync', amount: CLAIM_POINTS, description: 'Inbox' })
  for (let i = 1; i < 500; i++) {
    addTask(ann, { type: 'transaction', amount: CLAIM_POINTS, description: `Shop ${i}`, createdAt: daysAgo(1) })
  }
  const { offers } = offersOf(ann)
  for (let i = 0; offers.length < 200; i++) offers.push({ ...offers[i], id: 1000 + i })
  server.accounts.assign(START_COHORTS)
}

/** How many of 120 frames come late on a processor slowed down four times. */
async function droppedWhileScrolling(tab: Tab, testId: string) {
  await tab.tell('Emulation.setCPUThrottlingRate', { rate: 4 })
  const frames = await tab.evaluate<number[]>(`bench.scroll('${testId}', 120)`)
  await tab.tell('Emulation.setCPUThrottlingRate', { rate: 1 })
  return frames.filter((ms) => ms > 1.5 * FRAME).length
}

/** The feed with 500 tasks and 200 offers: a claim's tap, and scrolling on a processor slowed down four times. */
export const crowdedFeed = (browser: PlainBrowser) =>
  onNewPhone(browser, APP, async (tab, server) => {
    crowd(server)
    await asReturningUser(tab, server)
    await start(tab, server, 'home')
    await pause(1500)

    const shown = await tab.evaluate<number>('bench.pointsShown()')
    const pill = `${(shown + CLAIM_POINTS).toLocaleString('en-US')} PTS`
    const claimTap = await tab.evaluate<number>(`bench.claim('${pill}')`)
    await pause(1500)

    return { claimTap, droppedFrames: await droppedWhileScrolling(tab, 'task-list') }
  })

/** The Gaming tab with 200 games, half of them locked: scrolling four times slower, and a letter in the search box. */
export const crowdedGamingTab = (browser: PlainBrowser) =>
  onNewPhone(browser, APP, async (tab, server) => {
    const { offers } = offersOf(server.account('ann'))
    const games = offers.splice(0).filter(({ type }) => type === 'game')
    for (let i = 0; i < 200; i++) offers.push({ ...games[i % games.length], id: 1000 + i, locked: i % 2 === 1 })
    server.accounts.assign({ ...START_COHORTS, NATIVE_OFFER_LIMITED_CHOICES: 'unlocking' })
    await asReturningUser(tab, server)
    await start(tab, server, 'home')
    await tab.evaluate('bench.openGamingTab()')
    await pause(1500)

    const droppedFrames = await droppedWhileScrolling(tab, 'offers-list')
    return { droppedFrames, letter: await tab.evaluate<number>('bench.typeIntoSearch()') }
  })

/** A tap on a piece of a daily game, on a processor slowed down four times. */
const gameTap = (browser: PlainBrowser, game: GameName, selector: string) =>
  onNewPhone(browser, APP, async (tab, server) => {
    await asReturningUser(tab, server)
    await start(tab, server, 'home')
    await tab.evaluate(`bench.beginGame('${game}')`)
    await pause(500)
    await tab.tell('Emulation.setCPUThrottlingRate', { rate: 4 })
    return tab.evaluate<number>(`bench.tapPiece('${selector}')`)
  })

export const gameTaps = async (browser: PlainBrowser) => ({
  // The marked first move is the only card with a label beside it.
  solitaireTap: await gameTap(browser, 'solitaireSprint', '[aria-label=Cards] button:not(:last-child)'),
  memoryTap: await gameTap(browser, 'memoryMatch', '[aria-label=Cards] button'),
  tubeTap: await gameTap(browser, 'colorSort', '[aria-label^=Tube]:not([aria-label$=empty])'),
})

const ACCOUNT_LOADS = [
  'GET /tasks/incomplete',
  'GET /linkedAccounts',
  'GET /email/linksv2',
  'GET /health/sources',
  'GET /chatgpt/links',
]

/** The sectioned Accounts tab with every retailer linked, four times slower: a tap while its five loads arrive. */
export const accountsTab = (browser: PlainBrowser) =>
  onNewPhone(browser, APP, async (tab, server) => {
    server.accounts.assign({ NEW_ACCOUNTS_PAGE: 'NEW_PAGE', HEALTH_KIT_EXPERIMENT: 'shortPermissionList' })
    await asReturningUser(tab, server)
    await start(tab, server, 'home')
    await pause(1500)

    const releases = ACCOUNT_LOADS.map((call) => server.hold(call))
    await tab.evaluate('bench.openAccounts()')
    await tab.tell('Emulation.setCPUThrottlingRate', { rate: 4 })
    await pause(1500)
    for (const release of releases) release()
    return { accountsTap: await tab.evaluate<number>('bench.touchRow()') }
  })
