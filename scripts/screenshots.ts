// Takes the README's picture: four screens of the built app, side by side.
import { resolve } from 'node:path'
import { chromium, type Browser } from '@playwright/test'
import { expectFeed } from '../journeys/support/feedSteps'
import { PhoneDriver } from '../journeys/support/journey'
import { startServer, type LocalServer } from '../server/server'
import { START_COHORTS } from '../server/startCohorts'
import { pause, SECOND } from '../src/utils/time'
import { findBrowser } from './findBrowser.mjs'

const FILE = 'docs/zuvi.jpg'
/**
 * In CSS pixels. With the scale factor of 2, each screenshot is 780 by 1688 pixels.
 */
const PHONE = { width: 390, height: 844 }
const ROUTES = ['TaskList', 'Gaming', 'Earnings', 'Cashout']

/**
 * As `inline-flex`, the body shrinks to its pictures, so a screenshot of it has no empty margin.
 * Four frames of 406, three gaps of 32 and a padding of 80 make 1800 pixels, which fits the 2000
 * wide page.
 */
const STYLES = `
  body { display: inline-flex; gap: 32px; margin: 0; padding: 40px; background: linear-gradient(120deg, #7232e0, #b794f6) }
  img { width: ${PHONE.width}px; border: 8px solid #1d004f; border-radius: 48px }
`

async function takeScreens(browser: Browser, server: LocalServer) {
  const phone = new PhoneDriver(await browser.newPage({ viewport: PHONE, deviceScaleFactor: 2 }), server)
  await phone.start({ user: 'ann', experiments: START_COHORTS })
  await expectFeed(phone)

  const screens: Buffer[] = []
  // One phone visits the routes in turn, so their order is also the order in the picture, from
  // left to right.
  for (const route of ROUTES) {
    await phone.open(route)
    // Lets the transition end and the pictures load.
    await pause(2.5 * SECOND)
    screens.push(await phone.page.screenshot())
  }
  return screens
}

async function saveSideBySide(browser: Browser, screens: Buffer[]) {
  const page = await browser.newPage({ viewport: { width: 2000, height: 1000 } })
  // Data URLs put the pictures into the page itself, so it needs neither files nor the server.
  const images = screens.map((screen) => `<img src="data:image/png;base64,${screen.toString('base64')}">`)
  await page.setContent(`<!doctype html><style>${STYLES}</style>${images.join('')}`)
  // Playwright takes the JPEG format from the file's ending, and refuses `quality` for a PNG.
  await page.locator('body').screenshot({ path: FILE, quality: 90 })
}

async function main() {
  const server = await startServer({ app: resolve('dist') })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  // Closes both even if a screen fails.
  try {
    await saveSideBySide(browser, await takeScreens(browser, server))
    console.log(`Saved ${FILE}`)
  } finally {
    await browser.close()
    await server.close()
  }
}

void main()
