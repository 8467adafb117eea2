import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { EXPO, EXPO_ENV, runOrExit } from '../run.mjs'

export const APP = 'dist'
export const EMPTY_APP = 'dist-empty'

/** Builds the baseline app with the real app's settings and HTML page. */
export function buildEmptyApp() {
  runOrExit(
    `node ${EXPO} export:embed --platform web --dev false --minify true --entry-file scripts/bench/emptyApp.tsx --bundle-output ${EMPTY_APP}/index.js`,
    { ...EXPO_ENV, NODE_ENV: 'production' },
  )
  const page = readFileSync(join(APP, 'index.html'), 'utf8').replace(/<script src.*?<\/script>/g, '')
  writeFileSync(
    join(EMPTY_APP, 'index.html'),
    page.replace('</body>', '<script src="/index.js" defer></script></body>'),
  )
}
