import { nav } from '../../hooks/navigation'
import { getIsAppleHealthLocallyLinked, getIsGoogleFitLocallyLinked } from '../../store/health/healthAccessOperations'
import { disconnectAppleHealthKitConnection, disconnectGoogleFitConnection } from '../../store/health/healthOperations'
import { getHealthConnectionStatus } from '../../store/health/healthRules'
import type { RootState } from '../../store/rootReducer'
import { os } from '../../utils/platform'

const SOURCES = {
  ios: {
    type: 'AppleHealth',
    accountType: 'apple_health',
    title: 'Apple Health',
    eventFamily: '[Healthkit]',
    reward: 'healthkit_weekly',
    localFlag: 'appleHealthkitLocallyLinked',
    checkLocalLink: getIsAppleHealthLocallyLinked,
    disconnect: disconnectAppleHealthKitConnection,
    openDetails: () => nav.navigate('AppleHealth', { screen: 'AppleHealthAccountDetails' }),
    openRelink: () => nav.navigate('AppleHealth', { screen: 'AppleHealthError', params: { optInFlow: false } }),
  },
  android: {
    type: 'GoogleFit',
    accountType: 'google_fit',
    title: 'Google Fit',
    eventFamily: '[GoogleFit]',
    reward: 'googlefit_weekly',
    localFlag: 'googleFitLocallyLinked',
    checkLocalLink: getIsGoogleFitLocallyLinked,
    disconnect: disconnectGoogleFitConnection,
    openDetails: () => nav.navigate('GoogleFit', { screen: 'GoogleFitAccountDetails' }),
    openRelink: () => nav.navigate('GoogleFit', { screen: 'GoogleFitError', params: { optInFlow: false } }),
  },
} as const

/** The health platform of this phone. */
export const healthSource = () => SOURCES[os]

export const healthStatusOf = ({ health }: RootState) =>
  getHealthConnectionStatus(health.sources, health[healthSource().localFlag])

export const healthWeeklyPointsOf = (state: RootState) => state.pointsSystem.pointsSystemMap[healthSource().reward] ?? 0
