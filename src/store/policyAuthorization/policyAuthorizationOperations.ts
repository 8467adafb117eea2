import { apiClient } from '../../api/apiClient'
import { Consents, type CustomPolicyAuth, type PolicyAuth } from '../../api/records/consents'
import { sameUser } from '../../utils/sameUser'
import { createAppAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { consentOf, withDecision, type Decision } from './policyAuthorizationRules'

/** For each running fetch, the decisions recorded since it began. Its response may not include them. */
const decidedMeanwhile = new Set<Decision[]>()

/** Fulfils with the server's map, or with nothing when it could not be read. */
export const getPolicyAuths = createAppAsyncThunk('getPolicyAuths', async (): Promise<Consents | undefined> => {
  const decisions: Decision[] = []
  decidedMeanwhile.add(decisions)
  try {
    const { data } = await apiClient.get('/policyAuthorization', { schema: Consents })
    return decisions.reduce(withDecision, data)
  } catch {
    return undefined
  } finally {
    decidedMeanwhile.delete(decisions)
  }
})

/** The latest post about each consent. The next waits for it, or a retried grant could overtake its withdrawal. */
const latestPosts = new Map<string | number, Promise<unknown>>()

function record<Recorded extends Decision>(path: string, decision: Recorded) {
  const consent = consentOf(decision)
  const recording = postAfter(latestPosts.get(consent), path, decision)
  latestPosts.set(consent, recording)
  return recording
}

async function postAfter<Recorded extends Decision>(earlier: unknown, path: string, decision: Recorded) {
  const same = sameUser()
  await earlier
  if (!same()) return undefined
  try {
    await apiClient.post(path, decision, { repeatable: true })
  } catch {
    return undefined
  }
  for (const decisions of decidedMeanwhile) decisions.push(decision)
  return decision
}

/** Fulfils with the decision when the server has recorded it, otherwise with nothing. */
export const createPolicyAuth = createAppAsyncThunk('createPolicyAuth', (decision: PolicyAuth) =>
  record('/policyAuthorization', decision),
)

/** Fulfils with the decision when the server has recorded it, otherwise with nothing. */
export const createCustomPolicyAuth = createAppAsyncThunk('createCustomPolicyAuth', (decision: CustomPolicyAuth) =>
  record('/policyAuthorization/custom', decision),
)

/** Posts the decisions one after the other, also after one has failed, and tells whether all were recorded. */
export const recordConsents =
  (decisions: Decision[]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const same = sameUser()
    let areAllRecorded = true
    for (const decision of decisions) {
      if (!same()) return false
      const { payload } = await ('policyName' in decision
        ? dispatch(createPolicyAuth(decision))
        : dispatch(createCustomPolicyAuth(decision)))
      if (!payload) areAllRecorded = false
    }
    return areAllRecorded
  }

/** Asks for the reward for setting one's data preferences, and tells whether the server has confirmed it. */
export const claimDataTask = (): AppThunk<Promise<boolean>> => () =>
  apiClient.post('/policyAuthorization/claimDataTask').then(
    () => true,
    () => false,
  )
