import { PackageStats } from '../../src/native/PackageStats'
import { addDays, localDay } from '../../src/utils/dates'
import { MINUTE } from '../../src/utils/time'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const MINUTES_A_DAY = { 'example.gemlagoon': 34, 'example.marblemaze': 12, 'example.skylineweather': 3 }

const usageOn = (daysAgo: number) =>
  Object.entries(MINUTES_A_DAY).map(([packageName, minutes]) => ({
    packageName,
    date: localDay(addDays(Date.now(), -daysAgo)),
    totalTimeInForeground: minutes * MINUTE,
  }))

/** As on a real phone, nobody has permitted it yet. */
export const usageAccess = (phone: Phone) => phone.memory('usageAccess', false)

export const packageStats = standIn(
  PackageStats,
  (phone) => {
    const access = usageAccess(phone)

    async function visitSettings() {
      const { data } = await phone.show({
        title: 'Usage access',
        switches: { access: { label: 'Permit usage access', on: access.get() } },
        outcomes: { back: 'Back to Zuvi' },
      })
      if (data) access.set((data as { access: boolean }).access)
    }

    return {
      async checkUsageStatsPermission() {
        const chosen = phone.take('PackageStats.checkUsageStatsPermission')
        return chosen ? chosen.outcome === 'granted' : access.get()
      },
      openUsageAccessSettings: async () => void phone.whileAway('otherApp', visitSettings),
      async getAllPackageStats(days) {
        const outcome = phone.take('PackageStats.getAllPackageStats')?.outcome
        if (outcome === 'empty') return []
        if (outcome === 'oneHugeRecord')
          return [...usageOn(0), { packageName: 'example.busy', events: '.'.repeat(8000) }]
        return Array.from({ length: days + 1 }, (_, daysAgo) => usageOn(daysAgo)).flat()
      },
      getAppSetId: async () => '5d1c7e02-3b94-4a68-9f27-c0e8a4b61d35',
    }
  },
  {
    outcomes: {
      checkUsageStatsPermission: ['granted', 'notGranted'],
      getAllPackageStats: ['records', 'empty', 'oneHugeRecord'],
    },
  },
)
