import type { Locator } from '@playwright/test'
import { SECOND } from '../../src/utils/time'

/**
 * Taps twice in one place, the second time once `hasChanged` has settled. The clock stands still in between, so the
 * taps are close on a slow machine too: call `clock.install()` before the start.
 */
export async function doubleTap(target: Locator, hasChanged: () => Promise<unknown>) {
  const page = target.page()
  const tap = () => page.mouse.down().then(() => page.mouse.up())
  await target.hover()
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10 * SECOND)
  await tap()
  await hasChanged()
  await tap()
  await page.clock.resume()
}
