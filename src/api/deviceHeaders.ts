import { Device } from '../native/Device'
import { inBrowser } from '../utils/platform'

// A non-ASCII character, such as a curly apostrophe in a device name, would make the platform reject every request.
const plainAscii = (text: string) => text.replace(/[‘’]/g, "'").replace(/[^\x20-\x7e]/g, '?')

export function deviceHeaders(): Record<string, string> {
  const { locale } = Device
  const headers = {
    'Content-Type': 'application/json',
    // A browser does not let scripts set this header.
    'user-agent': inBrowser ? undefined : Device.userAgent,
    appVersion: Device.appVersion,
    deviceCarrier: Device.carrier,
    deviceName: Device.deviceName,
    metricSystem: locale.metricSystem,
    timeFormat: locale.timeFormat,
    timeZone: locale.timeZone,
    temperatureUnit: locale.temperatureUnit,
    calendar: locale.calendar,
    country: locale.country,
    currencies: locale.currencies.join(','),
    locales: JSON.stringify(locale.locales),
    primaryLocale: JSON.stringify(locale.locales[0]),
    primaryCurrency: locale.currencies[0],
  }
  const withValue = Object.entries(headers).filter(([, value]) => value != null && value !== '')
  return Object.fromEntries(withValue.map(([name, value]) => [name, plainAscii(String(value))]))
}
