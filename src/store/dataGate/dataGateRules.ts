import { config } from '../../api/config'
import type { Consents, PolicyType } from '../../api/records/consents'
import type { HealthSourceType } from '../../api/records/health'
import { UNKNOWN_RETAILER } from '../../utils/retailers/retailerIds'
import { healthUnlink, linkedSource } from '../health/healthRules'
import { isAwaitingSignIn, isLoggingIn, type LinkedRetailer } from '../linkedAccount/linkedRetailer'
import { findOwed } from '../owed/owedRules'
import { hasFailed, hasRead } from '../pendingRequests/pendingRequestsRules'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../rootReducer'

/** "notYet": the consents or the links have not been read, or the login or unlink that decides is still running. */
export type GateAnswer = 'yes' | 'no' | 'notYet'

/** For whom the data was collected. */
type Person = { userId: number | null }
/** `retailer` is absent or unknown for a shop that the app cannot link. */
type Shop = Person & { retailer?: string }
type Rule<About extends Person> = (state: RootState, about: About) => GateAnswer

function linkOf({ staleSignIns }: RootState, record?: LinkedRetailer): GateAnswer {
  const status = record?.status ?? 'UNLINKED'
  if (isAwaitingSignIn(record)) return 'no'
  if (isLoggingIn(status) || (record?.isUnlinking && status !== 'UNLINKED')) return 'notYet'
  if (status !== 'UNLINKED') return 'yes'
  return staleSignIns.areLinksUnknown ? 'notYet' : 'no'
}

const isKnown = (retailer?: string): retailer is string => !!retailer && retailer !== UNKNOWN_RETAILER

const atMicroblink: Rule<Shop> = (state, { retailer }) => {
  if (!isKnown(retailer)) return state.staleSignIns.shops.length > 0 ? 'no' : 'yes'
  return linkOf(state, state.linkedAccount.linkedRetailers[retailer])
}

const atRover: Rule<Shop> = (state, { retailer }) => {
  if (!isKnown(retailer)) return 'yes'
  return linkOf(state, state.linkedAccount.roverLinkedRetailers[retailer])
}

const linkedHealth =
  (type: HealthSourceType): Rule<Person> =>
  (state) =>
    linkedSource(state.health.sources, type) && !findOwed(state, healthUnlink(type)) ? 'yes' : 'no'

/** Without a read that has just worked, a "yes" may have been withdrawn on another phone. */
export const areConsentsKnown = (state: RootState) =>
  hasRead(state, getPolicyAuths) && !hasFailed(state, getPolicyAuths)

/** What decides how much a partner learns of somebody: a "yes" to personalised ads counts only while it is known. */
export const consentsForPartners = (state: RootState): Consents =>
  areConsentsKnown(state) ? state.policyAuthorization : { ...state.policyAuthorization, personalized_ads: false }

const consent =
  (name: PolicyType): Rule<Person> =>
  (state) => {
    const recorded = state.policyAuthorization[name]
    if (recorded !== false && !areConsentsKnown(state)) return 'notYet'
    return recorded ? 'yes' : 'no'
  }

/** For what everybody takes part in who has not refused it. */
const noRefusal =
  (name: PolicyType): Rule<Person> =>
  (state) => {
    if (state.policyAuthorization[name] === false) return 'no'
    return areConsentsKnown(state) ? 'yes' : 'notYet'
  }

/** Whoever has activated location rewards on this phone may not have been asked for the consent yet. */
const location: Rule<Person & { hasActivated: boolean }> = (state, about) => {
  const wasAsked = state.policyAuthorization.precise_geo_data !== undefined
  return about.hasActivated && areConsentsKnown(state) && !wasAsked ? 'yes' : consent('precise_geo_data')(state, about)
}

/** What each upload and each service needs, besides the right person. */
const NEEDS = {
  receiptSync: [atMicroblink],
  receiptDelivery: [atMicroblink],
  roverReceipts: [atRover],
  roverSync: [atRover],
  appleHealth: [linkedHealth('AppleHealth'), noRefusal('anonymous_research')],
  googleFit: [linkedHealth('GoogleFit'), noRefusal('anonymous_research')],
  appUsage: [consent('app_usage_data_playtime_rewards')],
  playtime: [noRefusal('app_usage_data_playtime_rewards')],
  visits: [location],
  locationOffers: [location],
}

export const UPLOAD_ADDRESSES = {
  receiptSync: () => '/receipts/sync/',
  receiptDelivery: () => config.RECEIPT_LAMBDA_URL,
  roverReceipts: () => config.ROVER_LAMBDA_URL,
  roverSync: () => '/rover/collect',
  appleHealth: () => config.HEALTH_METRICS_LAMBDA_URL,
  googleFit: () => '/health/googlefit/saveMetrics',
  appUsage: () => '/appUsageNew',
} satisfies Partial<Record<keyof typeof NEEDS, () => string>>

export type GateKind = keyof typeof NEEDS
export type UploadKind = keyof typeof UPLOAD_ADDRESSES
export type About<Kind extends GateKind> = Parameters<(typeof NEEDS)[Kind][number]>[1]

/** Whether data of this kind may leave the phone, or the service may run, at this moment. */
export function askGate<Kind extends GateKind>(state: RootState, kind: Kind, about: About<Kind>): GateAnswer {
  if (about.userId === null || about.userId !== state.auth.currentUser.id || state.auth.isLeaving) return 'no'
  const answers = (NEEDS[kind] as Rule<About<Kind>>[]).map((rule) => rule(state, about))
  return answers.find((answer) => answer === 'no') ?? answers.find((answer) => answer === 'notYet') ?? 'yes'
}
