import { test } from 'vitest'
import { startRandomUse } from './randomFaults.testSetup'

const { FAULT_SEED = '1', FAULT_RUNS = '12' } = process.env

// For a longer run: FAULT_RUNS=1000 npx vitest run src/store/randomFaults. To repeat a failure: FAULT_SEED=17 FAULT_RUNS=1.
test.each(Array.from({ length: Number(FAULT_RUNS) }, (_, run) => Number(FAULT_SEED) + run))(
  'whatever is lost, refused or late, everything is paid once and told as it is (seed %i)',
  async (seed) => {
    const { steps, step, rest } = await startRandomUse(seed)
    try {
      for (let count = 0; count < 25; count++) await step()
      await rest()
    } catch (failure) {
      throw new Error(`${(failure as Error).message}\nafter: ${steps.join('\n')}`, { cause: failure })
    }
  },
)
