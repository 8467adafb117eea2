import { guarded } from '../../../analytics/crashLog'
import { getCustomerIOSecrets } from '../../../api/config'
import { CustomerIO } from '../../../native/CustomerIO'
import type { Unsubscribe } from '../../../native/nativeModule'
import type { AppDispatch } from '../../../store/createAppAsyncThunk'
import { sameUser } from '../../../utils/sameUser'
import { messageListener } from './messageEvents'

async function initializeCustomerIO() {
  if (CustomerIO.isStarted()) return
  const { CIO_SITE_ID, CIO_TRACK_API_KEY } = getCustomerIOSecrets()
  await CustomerIO.start({
    cdpApiKey: CIO_TRACK_API_KEY,
    region: 'US',
    logLevel: 'debug',
    inApp: { siteId: CIO_SITE_ID },
    trackApplicationLifecycleEvents: true,
    pushOpensWithoutRestart: true,
  })
}

/** One per process: the first host that succeeds in starting the SDK leaves it running. */
export function createInAppMessaging() {
  let started: Promise<void> | undefined

  const startOnce = () =>
    (started ??= initializeCustomerIO().catch((failure: unknown) => {
      started = undefined
      throw failure
    }))

  return function host(userId: number, dispatch: AppDispatch): Unsubscribe {
    const same = sameUser()
    let isGone = false
    let unsubscribe: Unsubscribe | undefined

    void guarded('hostInAppMessages', async () => {
      await startOnce()
      // A log-out clears the SDK's user before it removes this host.
      if (isGone || !same()) return
      await CustomerIO.identify(String(userId))
      if (!isGone) unsubscribe = CustomerIO.onInAppMessage(messageListener(dispatch))
    })

    return () => {
      isGone = true
      unsubscribe?.()
    }
  }
}
