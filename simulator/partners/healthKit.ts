import { HealthKit, type HealthKitQueryOptions, type Operation } from '../../src/native/HealthKit'
import { endOfDay } from '../../src/utils/dates'
import { standIn } from '../standIn'
import { healthDays } from './healthDays'

export const healthKit = standIn(
  HealthKit,
  (phone) => {
    // After a refusal HealthKit reports no error: it only has no data.
    const isAllowed = phone.memory('healthKitAllowed', false)

    const reading =
      (value: number): Operation<object, { value: number }> =>
      (_, done) =>
        done(null, { value: isAllowed.get() ? value : 0 })

    const daily =
      (valueOf: (steps: number) => number): Operation<HealthKitQueryOptions, unknown> =>
      (options, done) => {
        const samples = healthDays(options).map(({ day, steps }) => ({
          startDate: day.toISOString(),
          endDate: endOfDay(day).toISOString(),
          value: Math.round(valueOf(steps)),
        }))
        done(null, isAllowed.get() ? samples : [])
      }

    const none: Operation<object, unknown> = (_, done) => done(null, [])

    async function askOnce() {
      if (isAllowed.get()) return
      const { outcome } = await phone.ask('HealthKit.initHealthKit', {
        title: 'Health Access',
        text: 'Zuvi would like to read your Health data.',
        outcomes: { granted: 'Turn On All', refused: 'Don’t Allow' },
      })
      isAllowed.set(outcome === 'granted')
    }

    return {
      initHealthKit: (_, done) => void askOnce().then(() => done(null)),
      getStepCount: (options, done) =>
        reading(phone.take('HealthKit.getStepCount')?.outcome === 'noSteps' ? 0 : 6480)(options, done),
      getDailyStepCountSamples: daily((steps) => steps),
      getActiveEnergyBurned: daily((steps) => steps / 20),
      getEnergyConsumedSamples: daily((steps) => 1800 + steps / 25),
      getSamples: none,
      getInsulinDeliverySamples: none,
      getWeightSamples: none,
      getHeightSamples: none,
      getBloodPressureSamples: none,
      getLatestHeight: reading(67),
      getLatestWeight: reading(148),
    }
  },
  { outcomes: { initHealthKit: ['granted', 'refused'], getStepCount: ['steps', 'noSteps'] } },
)
