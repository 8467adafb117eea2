import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'

const onPath = (name) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name))

/** The browser that journeys run in, if this machine has one. */
export const findBrowser = () =>
  [process.env.CHROME_PATH, ...onPath('chromium'), ...onPath('google-chrome'), chromium.executablePath()].find(
    (path) => path && existsSync(path),
  )
