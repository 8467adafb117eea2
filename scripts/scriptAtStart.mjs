import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'

export const SCRIPT_BUDGET = { raw: 2600, compressed: 650 }

const kilobytes = (files) => Math.round(files.reduce((sum, file) => sum + file.length, 0) / 1000)

/** The scripts that a build's page loads before anything shows, in kilobytes. */
export function scriptAtStart(build) {
  const page = readFileSync(join(build, 'index.html'), 'utf8')
  const scripts = [...page.matchAll(/<script src="(.+?)"/g)].map(([, path]) => readFileSync(join(build, path)))
  if (scripts.length === 0) throw new Error(`The page of ${build} names no script`)
  return { raw: kilobytes(scripts), compressed: kilobytes(scripts.map((script) => gzipSync(script))) }
}
