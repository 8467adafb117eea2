/*
 * Measures the script that a signed-in user's start fetches from the build in `dist`, and fails if
 * it exceeds the budget.
 */
import { SCRIPT_BUDGET, scriptAtStart, UNTIL_HOME } from './scriptAtStart.mjs'

// The larger of the two startup paths: a signed-in user's.
const { raw, compressed } = scriptAtStart('dist', UNTIL_HOME)
console.log(
  `Script until Home's claims: ${raw} of ${SCRIPT_BUDGET.raw} KB, compressed ${compressed} of ${SCRIPT_BUDGET.compressed} KB`,
)

// Either limit alone fails the check; exactly 2800 KB still passes.
if (raw > SCRIPT_BUDGET.raw || compressed > SCRIPT_BUDGET.compressed) {
  console.log('Too much. Whatever the store or the top of Home imports is fetched at the start: see docs/speed.md.')
  process.exitCode = 1
}
