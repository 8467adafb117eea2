import type { Assignment } from '../api/records/experiments'
import type { CurrentUser, User } from '../api/records/user'
import { Branch } from '../native/Branch'
import { CustomerIO } from '../native/CustomerIO'
import { isRecord } from '../utils/records'
import { USER_LEFT } from '../utils/sameUser'
import { guarded } from './crashLog'
import {
  createPipelines,
  identifiedUserId,
  identifyAnalytics,
  logIdentifyToAppMasterEventsSegment,
  logToAppMasterEventsSegment,
  resetAnalytics,
  trackAnalytics,
} from './pipelines'
import { productAnalytics } from './productAnalytics'
import { stopLocationServices } from './stopLocationServices'

/** Plain values only. Never a token, a whole response or an error object: pass errors as `describeFailure(failure)`. */
export type Properties = Record<string, unknown>

/** The store state that analytics reads at each call. Injected, because analytics cannot import the store. */
type Subject = {
  user: CurrentUser
  variants: Record<string, string>
  experimentsV2: Record<string, Assignment>
}

let subject: () => Subject

export function connectAnalytics(readSubject: () => Subject) {
  subject = readSubject
  productAnalytics.create()
  createPipelines()
}

export const signedInUserId = () => subject().user.id

/** Events go out only while somebody is signed in. No call waits for a sink or learns of its failure. */
export const analytics = {
  track: (name: string) => send(name),
  trackWithProperties: (name: string, properties: Properties) => send(name, properties),

  identify(user: CurrentUser, traits: Properties = {}) {
    forgetAnybodyBut(user)
    void guarded('setBranchIdentity', () => Branch.setIdentity(user.id?.toString()))
    if (!hasId(user)) return
    productAnalytics.identify(user, traits)
    identifyPipelines(user, traits)
  },

  /** Identifies whoever is signed in now. The traits go to the main pipeline only. */
  identifyWithoutUserId(traits: Properties = {}) {
    const { user } = subject()
    if (!hasId(user)) return
    forgetAnybodyBut(user)
    productAnalytics.identify(user)
    identifyPipelines(user, traits)
  },

  reset() {
    productAnalytics.reset()
    void guarded('logoutBranch', () => Branch.logout())
    void guarded('clearCustomerIOIdentity', () => CustomerIO.clearIdentity())
    stopLocationServices()
    resetAnalytics()
  },
}

/** A log-out ends whatever is under way, which is no failure. The error may be a text, a record or a record as JSON. */
const reportsLogout = (properties: Properties = {}) =>
  Object.values(properties).some((value) => {
    const error = isRecord(value) ? value.message : value
    return error === USER_LEFT || (typeof error === 'string' && error.includes(`"message":"${USER_LEFT}"`))
  })

const hasId = (user: CurrentUser): user is User => user.id != null

function send(name: string, properties?: Properties) {
  const { user, variants, experimentsV2 } = subject()
  const cohorts = Object.fromEntries(Object.entries(experimentsV2).map(([experiment, { name }]) => [experiment, name]))
  forgetAnybodyBut(user)
  productAnalytics.registerSuperProperties({ ...variants, ...cohorts })
  if (!hasId(user) || reportsLogout(properties)) return

  const event = { name, properties, userId: user.id, cohorts }
  productAnalytics.track(name, properties)
  trackAnalytics(event)
  logToAppMasterEventsSegment(event)
}

function identifyPipelines(user: User, traits: Properties) {
  identifyAnalytics(user, traits)
  logIdentifyToAppMasterEventsSegment(user)
}

// An expired session resets nothing, so the partners may still have the previous user's identity.
function forgetAnybodyBut(user: CurrentUser) {
  const known = identifiedUserId()
  if (known && hasId(user) && known !== String(user.id)) analytics.reset()
}
