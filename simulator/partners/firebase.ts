import { CrashLog } from '../../src/native/CrashLog'
import { FirebaseAnalytics } from '../../src/native/FirebaseAnalytics'
import { standIn } from '../standIn'

export const firebaseAnalytics = standIn(
  FirebaseAnalytics,
  () => ({
    async logEvent() {},
    appInstanceId: async () => 'simulated-app-instance',
    async measureConversion() {},
  }),
  { isUntrusted: true },
)

export const crashLog = standIn(CrashLog, () => ({ log() {}, async setUserId() {} }), { isUntrusted: true })
