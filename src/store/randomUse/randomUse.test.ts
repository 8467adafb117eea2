import { expect, test } from 'vitest'
import { cashOuts } from './cashOuts.testSetup'
import { links } from './links.testSetup'
import { phoneNumbers } from './phoneNumbers.testSetup'
import { reports } from './reports.testSetup'
import { PEOPLE, startWorld } from './world.testSetup'

const { RANDOM_SEED = '1', RANDOM_RUNS = '10' } = process.env
const STEPS = 30

// RANDOM_RUNS=1000 makes it thorough; RANDOM_SEED=17 RANDOM_RUNS=1 repeats the run that failed with this seed.
test.each(Array.from({ length: Number(RANDOM_RUNS) }, (_, run) => Number(RANDOM_SEED) + run))(
  'whatever is lost, refused or late: paid once, told as it is, and the balance is right (seed %i)',
  async (seed) => {
    const world = await startWorld(seed)
    const cashingOut = cashOuts(world)
    const linking = [...links(world), phoneNumbers(world)]
    const reporting = reports(world)
    try {
      for (let step = 0; step < STEPS; step++) {
        const kinds =
          world.page === 'home' ? [linking, reporting.deeds, cashingOut.deeds.home] : [cashingOut.deeds[world.page]]
        await world.carryOut(world.oneOf(world.oneOf(kinds)))
        cashingOut.check()
      }
      for (const person of [world.person, ...PEOPLE.filter((name) => name !== world.person)]) {
        if (person !== world.person) await world.signInAs(person)
        await cashingOut.rest()
        await reporting.rest()
        // A read of the user may pay a bonus that is due.
        await expect.poll(() => world.app.state().auth.currentUser.points - world.account().user.points).toBe(0)
      }
    } catch (failure) {
      throw new Error(`${(failure as Error).message}\nafter:\n${world.steps.join('\n')}`, { cause: failure })
    }
  },
)
