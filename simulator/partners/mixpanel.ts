import { Mixpanel } from '../../src/native/Mixpanel'
import { standIn } from '../standIn'

export const mixpanel = standIn(
  Mixpanel,
  () => ({
    create() {},
    registerSuperProperties() {},
    clearSuperProperties() {},
    track() {},
    identify() {},
    setProfile() {},
    flush() {},
    reset() {},
  }),
  { secrets: { create: [0] }, isUntrusted: true },
)
