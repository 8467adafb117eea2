import { resolve } from 'node:path'
import type { Browser, Page } from '@playwright/test'
import { offersOf } from '../../server/api/offers'
import { addTask, tasksOf } from '../../server/api/tasks'
import { startServer, type LocalServer } from '../../server/server'
import { APP } from './builds'

declare global {
  interface Window {
    bench: {
      firstButton: Promise<number>
      tap(button: string, text: string): Promise<{ pressedAt: number; answeredAt: number }>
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

async function startUntilButton(page: Page, server: LocalServer, button: string) {
  await page.goto(`${server.url}/?until=${button}`, { waitUntil: 'commit' })
  return page.evaluate(() => window.bench.firstButton)
}

/** When the first screen stands, and when a tap made at that moment has brought the next page. */
export const launch = (browser: Browser, build: string, nextPageText: string) =>
  onNewPhone(browser, build, async (page, server) => {
    const shows = await startUntilButton(page, server, 'Get Started')
    const { answeredAt } = await page.evaluate((text) => window.bench.tap('Get Started', text), nextPageText)
    return { shows, answers: answeredAt }
  })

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

/** When Home stands with its claims. */
export const home = (browser: Browser) =>
  onNewPhone(browser, APP, async (page, server) => {
    await asReturningUser(page, server)
    return startUntilButton(page, server, 'Claim')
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
    await startUntilButton(page, server, 'Claim')
    await page.waitForTimeout(1500)

    const shown = await page.evaluate(() => {
      const { auth, task } = window.app.store.getState()
      return auth.currentUser.points + task.pendingPoints
    })
    const pill = `${(shown + CLAIM_POINTS).toLocaleString('en-US')} PTS`
    const { pressedAt, answeredAt } = await page.evaluate((text) => window.bench.tap('Claim', text), pill)
    await page.waitForTimeout(1500)

    const devTools = await page.context().newCDPSession(page)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const frames = await page.evaluate(() => window.bench.scroll(120))
    return { claimTap: answeredAt - pressedAt, droppedFrames: frames.filter((ms) => ms > 1.5 * FRAME).length }
  })
