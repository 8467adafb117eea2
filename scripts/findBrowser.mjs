import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'

const onPath = (name) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name))

// The headless shell comes first: it has no browser UI to start for every journey, which saves a third of the time.
const BROWSERS = ['chromium-headless-shell', 'chromium', 'google-chrome']

/** The browser that journeys run in, if this machine has one. */
export const findBrowser = () =>
  [process.env.CHROME_PATH, ...BROWSERS.flatMap(onPath), chromium.executablePath()].find(
    (path) => path && existsSync(path),
  )
