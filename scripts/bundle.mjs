import { readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { updateNotices } from './notices.mjs'
import { EXPO, EXPO_ENV, runOrExit } from './run.mjs'

const OUT = 'dist-phones'
const DEVELOPMENT_ONLY = /^\/?(simulator|server|journeys|phone\/run)\//

console.log('Building the iOS and Android bundles …')
rmSync(OUT, { recursive: true, force: true })
// The setting of `npm run phone` is on, to prove that even then a release leaves the simulator out.
runOrExit(`node ${EXPO} export --platform ios --platform android --source-maps --output-dir ${OUT}`, {
  ...EXPO_ENV,
  EXPO_PUBLIC_PLAY_PARTNERS: '1',
})

const maps = readdirSync(OUT, { recursive: true }).filter((name) => name.endsWith('.map'))
const sources = new Set(maps.flatMap((name) => JSON.parse(readFileSync(join(OUT, name), 'utf8')).sources))
if (!sources.has('/src/App.tsx')) throw new Error('The source maps do not list the app, so they cannot be checked')

const strays = [...sources].filter((source) => DEVELOPMENT_ONLY.test(source))
if (strays.length) {
  console.error(`A release bundle must not hold these files:\n${strays.join('\n')}`)
  process.exit(1)
}
if (updateNotices(sources)) {
  console.error("The libraries have changed, and so has the app's list of their notices. Commit it, and build again.")
  process.exit(1)
}
console.log(`They are in ${OUT}/, and hold nothing of the simulator or the local server.`)
