import { SCRIPT_BUDGET, scriptAtStart } from './scriptAtStart.mjs'

const { raw, compressed } = scriptAtStart('dist')
console.log(
  `Script at start: ${raw} of ${SCRIPT_BUDGET.raw} KB, compressed ${compressed} of ${SCRIPT_BUDGET.compressed} KB`,
)

if (raw > SCRIPT_BUDGET.raw || compressed > SCRIPT_BUDGET.compressed) {
  console.log('Too much. Whatever two pages import is fetched at the start: see "Speed" in CONTRIBUTING.md.')
  process.exitCode = 1
}
