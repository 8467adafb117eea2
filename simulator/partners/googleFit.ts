import { GoogleFit } from '../../src/native/GoogleFit'
import { localDay } from '../../src/utils/dates'
import { HOUR } from '../../src/utils/time'
import { standIn } from '../standIn'
import { healthDays } from './healthDays'

export const googleFit = standIn(
  GoogleFit,
  (phone) => {
    const isAuthorised = phone.memory('googleFitAuthorised', false)
    return {
      async testAuthorisation() {
        if (phone.take('GoogleFit.testAuthorisation')?.outcome === 'revoked') isAuthorised.set(false)
        return isAuthorised.get()
      },
      async authorise() {
        if (isAuthorised.get()) return { success: true }
        const { outcome } = await phone.ask('GoogleFit.authorise', {
          title: 'Google Fit',
          text: 'Zuvi wants to see your activity and location data.',
          outcomes: { granted: 'Allow', refused: 'Cancel' },
        })
        isAuthorised.set(outcome === 'granted')
        return isAuthorised.get() ? { success: true } : { success: false, message: 'Authorization cancelled' }
      },
      disconnect: () => isAuthorised.set(false),
      async dailySteps(options) {
        const steps = healthDays(options).map(({ day, steps }) => ({ date: localDay(day), value: steps }))
        return [
          { source: 'example.watch', steps: [] },
          { source: 'com.google.android.gms:estimated_steps', steps },
        ]
      },
      activities: async (options) =>
        healthDays(options).flatMap(({ day }) => [
          { activity: '4', activityName: 'unknown', startDate: +day, endDate: +day + 7 * HOUR },
          { activity: '7', activityName: 'walking', startDate: +day + 7 * HOUR, endDate: +day + 8 * HOUR },
        ]),
    }
  },
  { outcomes: { authorise: ['granted', 'refused'], testAuthorisation: ['unchanged', 'revoked'] } },
)
