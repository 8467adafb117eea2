import { resolve } from 'node:path'
import type { Browser, Page } from '@playwright/test'
import { offersOf } from '../../server/api/offers'
import { addTask, tasksOf } from '../../server/api/tasks'
import { startServer, type LocalServer } from '../../server/server'
import { APP } from './builds'

declare global {
  interface Window {
    bench: {
      start: Promise<unknown>
      claim(pill: string): Promise<number>
      scroll(frames: number): Promise<number[]>
    }
  }
}

const FRAME = 1000 / 60
const CLAIM_POINTS = 5

/** A phone with nothing in its cache, and a server of its own. */
async function onNewPhone<Result>(
  browser: Browser,
  build: string,
  use: (page: Page, server: LocalServer) => Promise<Result>,
) {
  const server = await startServer({ app: resolve(build) })
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' })
  await context.addInitScript({ path: 'scripts/bench/inPage.js' })
  try {
    return await use(await context.newPage(), server)
  } finally {
    await context.close()
    await server.close()
  }
}

type Starts = { launch: { shows: number; answers: number }; home: { drawn: number; shows: number } }

async function start<Name extends keyof Starts>(page: Page, server: LocalServer, name: Name) {
  await page.goto(`${server.url}/?measure=${name}`, { waitUntil: 'commit' })
  return (await page.evaluate(() => window.bench.start)) as Starts[Name]
}

/** When the first screen stands, and when a tap made at that moment has brought the next slide. */
export const launch = (browser: Browser, build: string) =>
  onNewPhone(browser, build, (page, server) => start(page, server, 'launch'))

/** Ann has used the app on this phone before: her tokens and her stored state lie there. */
async function asReturningUser(page: Page, server: LocalServer) {
  const { user } = server.account('ann')
  const stored = { version: 7, lastUserId: user.id, sections: { auth: { isLoggedIn: true, currentUser: user } } }
  await page.addInitScript(
    ({ tokens, root }) => {
      for (const [name, token] of Object.entries<string>(tokens)) sessionStorage.setItem(name, token)
      localStorage.setItem('root', root)
      localStorage.setItem('phone:grants', '{"tracking":"granted"}')
    },
    { tokens: server.signIn('ann'), root: JSON.stringify(stored) },
  )
}

/** When Home has drawn its claims, and when the skeleton that covers them has gone. */
export const home = (browser: Browser) =>
  onNewPhone(browser, APP, async (page, server) => {
    await asReturningUser(page, server)
    return start(page, server, 'home')
  })

function crowd(server: LocalServer) {
  const ann = server.account('ann')
  tasksOf(ann).incomplete.length = 0
  for (let i = 0; i < 500; i++) addTask(ann, { type: 'transaction', amount: CLAIM_POINTS, description: `Shop ${i}` })
  const { offers } = offersOf(ann)
  for (let i = 0; offers.length < 200; i++) offers.push({ ...offers[i], id: 1000 + i })
  server.accounts.assign({ NATIVE_OFFERS: 'on' })
}

/** The feed with 500 tasks and 200 offers: a claim's tap, and scrolling on a processor slowed down four times. */
export const crowdedFeed = (browser: Browser) =>
  onNewPhone(browser, APP, async (page, server) => {
    crowd(server)
    await asReturningUser(page, server)
    await start(page, server, 'home')
    await page.waitForTimeout(1500)

    const shown = await page.evaluate(() => {
      const { auth, task } = window.app.store.getState()
      return auth.currentUser.points + task.pendingPoints
    })
    const pill = `${(shown + CLAIM_POINTS).toLocaleString('en-US')} PTS`
    const claimTap = await page.evaluate((pill) => window.bench.claim(pill), pill)
    await page.waitForTimeout(1500)

    const devTools = await page.context().newCDPSession(page)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const frames = await page.evaluate(() => window.bench.scroll(120))
    return { claimTap, droppedFrames: frames.filter((ms) => ms > 1.5 * FRAME).length }
  })
