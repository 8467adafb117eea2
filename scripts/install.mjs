import { changedAt, runOrExit } from './run.mjs'

// npm writes its own copy of the lock file last, so an install that was interrupted is repeated.
if (changedAt('node_modules/.package-lock.json') < changedAt('package-lock.json')) {
  console.log('Installing packages …')
  runOrExit('npm ci --include=dev --no-audit --no-fund')
}
