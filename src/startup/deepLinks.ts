import { analytics } from '../analytics/analytics'
import { Branch, type LinkEvent } from '../native/Branch'
import { setReferralData } from '../store/referral/referralOperations'
import type { AppStore } from '../store/store'
import { isRecord } from '../utils/records'

/** Remembers who invited the user. The page that a link names is opened by Home, which hears every link too. */
export function listenForReferrals(store: AppStore) {
  Branch.subscribe((event) => handleLink(store, event))
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : null)

function handleLink({ dispatch }: AppStore, event: LinkEvent) {
  const { params } = event
  if (!isRecord(params)) return
  const referringUserId =
    typeof params.referringUserId === 'number' ? params.referringUserId : textOf(params.referringUserId)
  if (!referringUserId) return analytics.trackWithProperties('Branch Link Opened', params)

  const referrer = {
    referringUserId,
    referringUserName: textOf(params.referringUserName),
    referringLink: textOf(params['~referring_link']),
  }
  analytics.trackWithProperties('Enter via Deeplink', { deeplink: JSON.stringify(event), ...referrer })
  dispatch(setReferralData(referrer))
}
