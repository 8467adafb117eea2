import { AppsFlyer, type InstallConversion } from '../../src/native/AppsFlyer'
import { standIn } from '../standIn'

const CONVERSIONS: Record<string, InstallConversion | undefined> = {
  organic: { data: { is_first_launch: true, af_status: 'Organic' } },
  nonOrganic: { data: { is_first_launch: 'true', af_status: 'Non-organic', media_source: 'spring_campaign' } },
  laterLaunch: { data: { is_first_launch: false, af_status: 'Organic' } },
  noConversion: undefined,
}

export const appsFlyer = standIn(
  AppsFlyer,
  (phone) => {
    const hasLaunched = phone.memory('AppsFlyer.hasLaunched', false)
    return {
      async initialise() {},
      setCustomerUserId() {},
      start() {
        const conversion =
          CONVERSIONS[phone.take('AppsFlyer.start')?.outcome ?? (hasLaunched.get() ? 'laterLaunch' : 'organic')]
        hasLaunched.set(true)
        // It comes over the network, so a listener added right after startup still receives it.
        if (conversion) queueMicrotask(() => phone.emit('AppsFlyer.installConversion', conversion))
      },
      onInstallConversion: (listener) => phone.listen('AppsFlyer.installConversion', listener),
      async logEvent() {},
      getDeviceId: async () =>
        phone.take('AppsFlyer.getDeviceId')?.outcome === 'error' ? undefined : 'simulated-appsflyer-id',
      setUninstallToken() {},
    }
  },
  {
    outcomes: { start: Object.keys(CONVERSIONS), getDeviceId: ['id', 'error'] },
    events: { installConversion: CONVERSIONS.nonOrganic },
    secrets: { initialise: [0], setUninstallToken: [0] },
  },
)
