import { config } from '../api/config'
import type { User } from '../api/records/user'
import { AppState } from '../native/AppState'
import { Mixpanel } from '../native/Mixpanel'
import type { Properties } from './analytics'
import { guarded } from './crashLog'

export const productAnalytics = {
  create() {
    void guarded('createProductAnalytics', () => Mixpanel.create(config.MIXPANEL_KEY, true))
  },
  registerSuperProperties(properties: Properties) {
    void guarded('registerSuperProperties', () => Mixpanel.registerSuperProperties(properties))
  },
  track(name: string, properties?: Properties) {
    void guarded('trackProductAnalytics', () => Mixpanel.track(name, { ...properties, appState: AppState.current }))
  },
  identify(user: User, traits?: Properties) {
    void guarded('identifyProductAnalytics', () => {
      Mixpanel.identify(String(user.id))
      Mixpanel.setProfile({ $email: user.email, $phone: user.phoneNumber, ...traits })
    })
  },
  reset() {
    for (const step of ['flush', 'clearSuperProperties', 'reset'] as const) {
      void guarded('resetProductAnalytics', () => Mixpanel[step]())
    }
  },
}
