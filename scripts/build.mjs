import { readdirSync, utimesSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { changedAt, EXPO, EXPO_ENV, runOrExit } from './run.mjs'

const STAMP = 'dist/.built'
const FOLDERS = ['src', 'simulator']
const FILES = [
  'index.web.ts',
  'app.json',
  'package-lock.json',
  'babel.config.js',
  'metro.config.js',
  'scripts/splitScripts.cjs',
  '.env.local',
]

// Folders count too: a deleted file shows only in its folder's time.
const inside = (folder) => [folder, ...readdirSync(folder, { recursive: true }).map((name) => join(folder, name))]
const sources = [...FILES, ...FOLDERS.flatMap(inside)].filter((path) => !path.endsWith('.test.ts'))
const builtAt = changedAt(STAMP)

if (sources.some((path) => changedAt(path) > builtAt)) {
  console.log('Building the app …')
  const began = new Date()
  runOrExit(`node ${EXPO} export --platform web --output-dir dist`, EXPO_ENV)
  writeFileSync(STAMP, '')
  utimesSync(STAMP, began, began)
}
