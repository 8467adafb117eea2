import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'

export const SCRIPT_BUDGET = { raw: 2800, compressed: 700 }

/** What the app fetches by itself until the launch screen shows, and until Home's claims do. See `splitScripts.cjs`. */
export const UNTIL_LAUNCH = ['showScreens']
export const UNTIL_HOME = [...UNTIL_LAUNCH, 'SignedIn']

const SPLIT_SCRIPTS = '_expo/static/js/web'

const kilobytes = (files) => Math.round(files.reduce((sum, file) => sum + file.length, 0) / 1000)

function splitScript(build, name) {
  const file = readdirSync(join(build, SPLIT_SCRIPTS)).find(
    (file) => file.startsWith(`${name}-`) && file.endsWith('.js'),
  )
  if (!file) throw new Error(`${build} has no script "${name}"`)
  return join(SPLIT_SCRIPTS, file)
}

/** The scripts of a build's page, together with the split scripts of these names, in kilobytes. */
export function scriptAtStart(build, names) {
  const page = readFileSync(join(build, 'index.html'), 'utf8')
  const inPage = [...page.matchAll(/<script src="(.+?)"/g)].map(([, path]) => path)
  if (inPage.length === 0) throw new Error(`The page of ${build} names no script`)
  const paths = [...inPage, ...names.map((name) => splitScript(build, name))]
  const scripts = paths.map((path) => readFileSync(join(build, path)))
  return { raw: kilobytes(scripts), compressed: kilobytes(scripts.map((script) => gzipSync(script))) }
}
