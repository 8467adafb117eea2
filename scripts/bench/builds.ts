import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { EXPO, EXPO_ENV, runOrExit } from '../run.mjs'

export const APP = 'dist'
export const EMPTY_APP = 'dist-empty'

/** Builds the yardstick with the app's own settings, into the app's own web page. */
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

/** The scripts that a build's page loads before anything shows, in kilobytes. */
export function scriptAtStart(build: string) {
  const page = readFileSync(join(build, 'index.html'), 'utf8')
  const scripts = [...page.matchAll(/<script src="(.+?)"/g)].map(([, path]) => readFileSync(join(build, path)))
  const kilobytes = (files: Buffer[]) => files.reduce((sum, file) => sum + file.length, 0) / 1000
  return { raw: kilobytes(scripts), compressed: kilobytes(scripts.map((script) => gzipSync(script))) }
}
