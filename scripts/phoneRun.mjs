// Runs phone/run with Jest. `ios` or `android` picks one system. Any other argument is a pattern for route names:
// only those pages, or the pages of those stacks, are then mounted.
import { spawnSync } from 'node:child_process'

const args = process.argv.slice(2)
const systems = args.filter((arg) => arg === 'ios' || arg === 'android')
const routes = args.filter((arg) => !systems.includes(arg))

const { status } = spawnSync(
  process.execPath,
  [
    'node_modules/jest/bin/jest.js',
    '--forceExit',
    ...(routes.length ? ['pages.run'] : []),
    ...(systems.length === 1 ? ['--runInBand', '--selectProjects', ...systems] : ['--maxWorkers=2']),
  ],
  { stdio: 'inherit', env: { ...process.env, PHONE_ROUTES: routes.join('|') } },
)
process.exitCode = status ?? 1
