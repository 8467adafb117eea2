/*
 * Runs all checks at once as separate processes, prints the output of each when it ends, and
 * finally names those that failed.
 */
import { exec } from 'node:child_process'

const CHECKS = {
  types: 'npx tsc',
  lint: 'npx oxlint --deny-warnings',
  format: 'npx prettier --check --log-level warn .',
  size: 'node scripts/size.mjs',
  'rules and store': 'npx vitest run',
  phones: 'node scripts/phoneRun.mjs',
  journeys: 'npx playwright test',
}

const passes = (name, command) =>
  new Promise((resolve) => {
    exec(command, { maxBuffer: Infinity }, (failure, stdout, stderr) => {
      console.log(`\n── ${name}: ${failure ? 'FAILED' : 'passed'}\n${stdout}${stderr}`.trimEnd())
      // Resolves on failure too. A rejection would end `Promise.all` before the other checks have
      // reported.
      resolve(!failure)
    })
  })

const names = Object.keys(CHECKS)
console.log(`Checking ${names.join(', ')} …`)
/**
 * The results keep the order of `names`, whichever check ends first.
 */
const results = await Promise.all(names.map((name) => passes(name, CHECKS[name])))
const failed = names.filter((_, index) => !results[index])

console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : '\nAll passed')
process.exitCode = failed.length ? 1 : 0
