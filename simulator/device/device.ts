import { Device } from '../../src/native/Device'
import { standIn } from '../standIn'

export const device = standIn(Device, ({ os }) => {
  const { locale: languageTag, timeZone } = Intl.DateTimeFormat().resolvedOptions()
  const [languageCode, countryCode = 'US'] = languageTag.split('-')
  return {
    appVersion: '5.12.0',
    buildNumber: '512',
    deviceName: 'Ann’s phone',
    carrier: 'Simulated Mobile',
    userAgent: `Zuvi/5.12.0 (simulated ${os})`,
    osVersion: os === 'ios' ? '17.5' : '14',
    apiLevel: os === 'ios' ? 0 : 34,
    locale: {
      metricSystem: false,
      timeFormat: false,
      timeZone,
      temperatureUnit: 'fahrenheit',
      calendar: 'gregorian',
      country: countryCode,
      currencies: ['USD'],
      locales: [{ languageTag, languageCode, countryCode, isRTL: false }],
    },
  }
})
