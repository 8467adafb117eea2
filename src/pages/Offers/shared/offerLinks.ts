import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import type { Consents } from '../../../api/records/consents'
import type { CurrentUser } from '../../../api/records/user'
import { adjoeGender } from '../../../native/Adjoe'
import { AdvertisingId } from '../../../native/AdvertisingId'
import { ageOf } from '../../../utils/dates'
import { os, type OS } from '../../../utils/platform'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { withQuery } from '../../../utils/webAddress'
import { normaliseSource } from './gameSource'

const ADVERTISING_ID_TIMEOUT = 3 * SECOND
const WITHHELD_ID = '00000000-0000-0000-0000-000000000000'

/** The query keys under which a tracking network takes the click source and the advertising id. */
const NETWORKS = new Map<string, { source: string } & Record<OS, string[]>>([
  ['tyrads', { source: 'sub5', ios: ['idfa'], android: ['google_aid', 'googleAdId'] }],
  ['tune', { source: 'aff_sub5', ios: ['ios_ifa'], android: ['google_aid'] }],
])

const NETWORKS_WITH_PLACEHOLDER = ['besitos', 'bitlabs']

/** Undefined on failure or timeout: the link opens anyway. */
async function readAdvertisingId(failureEvent: string) {
  try {
    return await waitAtMost(ADVERTISING_ID_TIMEOUT, AdvertisingId.read())
  } catch (failure) {
    analytics.trackWithProperties(failureEvent, { error: describeFailure(failure) })
  }
}

export async function getNativeOfferUrl(link: string, source: string, provider: string): Promise<string> {
  const clickSource = normaliseSource(source)
  const advertising = await readAdvertisingId('[OfferWall] Native Offer URL IDFA Error')
  if (NETWORKS_WITH_PLACEHOLDER.includes(provider)) {
    return link.replace('__zuvi_click_source__', encodeURIComponent(clickSource))
  }
  const network = NETWORKS.get(provider)
  if (!network) return link

  const isKnown = advertising && !advertising.isAdTrackingLimited && advertising.id !== WITHHELD_ID
  const ids = isKnown ? network[os].map((key) => [key, advertising.id]) : []
  return withQuery(link, { [network.source]: clickSource, ...Object.fromEntries(ids) })
}

type Player = Pick<CurrentUser, 'birthday' | 'gender'>

/** Age and gender are included only with consent to personalised ads. */
export async function getAdjoeOfferWallUrl(address: string, user: Player, consents: Consents): Promise<string> {
  const advertising = await readAdvertisingId('[OfferWall] AdJoe Offer Wall IDFA Error')
  if (advertising?.isAdTrackingLimited) analytics.track('[OfferWall] AdJoe Offer Wall IDFA Not Available')

  const age = ageOf(user.birthday)
  return withQuery(address, {
    ...(advertising && !advertising.isAdTrackingLimited && { idfa: advertising.id }),
    ...(consents.personalized_ads === true && { ...(age > 0 && { age }), gender: adjoeGender(user.gender) }),
  })
}
