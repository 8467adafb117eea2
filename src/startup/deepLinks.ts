import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { Branch, type LinkEvent } from '../native/Branch'
import type { Persistor } from '../store/persistence'
import { setReferralData } from '../store/referral/referralOperations'
import type { AppStore } from '../store/store'
import { queueLink } from '../utils/linkQueue'
import { isRecord } from '../utils/records'
import { redactParameters, redactSecrets } from '../utils/redactSecrets'

/** Subscribes at load: the link that starts the app arrives before the stored state and long before Home. */
export function listenForLinks(store: AppStore, persistor: Persistor) {
  Branch.subscribe((event) => {
    queueLink(event.params)
    // Any earlier, the restored state would overwrite the invitation.
    void guarded('rememberReferrer', () => persistor.bootstrapped.then(() => rememberReferrer(store, event)))
  })
}

/** With one of these among its properties, a partner would count the event for the user whom the link names. */
const IDENTITY = /^\$?(user|distinct|device)_?id$/i

const withoutIdentity = (parameters: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(parameters).filter(([name]) => !IDENTITY.test(name)))

const textOrNull = (value: unknown) => (typeof value === 'string' ? value : null)

function rememberReferrer({ dispatch }: AppStore, event: LinkEvent) {
  const { params } = event
  if (!isRecord(params)) return
  const referringUserId =
    typeof params.referringUserId === 'number' ? params.referringUserId : textOrNull(params.referringUserId)
  const shown = redactParameters(params)
  if (!referringUserId) return analytics.trackWithProperties('Branch Link Opened', withoutIdentity(shown))

  const referrer = {
    referringUserId,
    referringUserName: textOrNull(params.referringUserName),
    referringLink: textOrNull(params['~referring_link']),
  }
  analytics.trackWithProperties('Enter via Deeplink', {
    deeplink: JSON.stringify(redactSecrets({ ...event, params: shown })),
    ...referrer,
    referringLink: textOrNull(shown['~referring_link']),
  })
  dispatch(setReferralData(referrer))
}
