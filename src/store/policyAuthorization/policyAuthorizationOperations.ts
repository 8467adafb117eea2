import { createAction } from '@reduxjs/toolkit'
import { apiClient } from '../../api/apiClient'
import { Consents, type CustomPolicyAuth, type PolicyAuth, type Refusal } from '../../api/records/consents'
import { createTurns } from '../../utils/turns'
import { createAppAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { untilAnswered } from '../owed/untilAnswered'
import { withDecision, type Decision } from './policyAuthorizationRules'
import { openRefusalOf, openRefusals, ownRefusals, withRefusals } from './refusalRules'

/** Somebody said "no". `press` identifies this refusal until the server has recorded it. */
export const refused = createAction<Refusal>('policyAuthorization/refused')
/** The server has this refusal, or a later grant in its place. */
export const refusalRecorded = createAction<string>('policyAuthorization/refusalRecorded')

/** For each running fetch, the decisions recorded since it began. Its response may not include them. */
const decidedMeanwhile = new Set<Decision[]>()

/** Fulfils with the server's map, or with nothing when it could not be read. */
export const getPolicyAuths = createAppAsyncThunk(
  'getPolicyAuths',
  async (_, { getState }): Promise<Consents | undefined> => {
    const decisions: Decision[] = []
    decidedMeanwhile.add(decisions)
    try {
      const { data } = await apiClient.get('/policyAuthorization', { schema: Consents })
      return withRefusals(decisions.reduce(withDecision, data), ownRefusals(getState()))
    } catch {
      return undefined
    } finally {
      decidedMeanwhile.delete(decisions)
    }
  },
)

const inOrder = createTurns()

/** One post at a time, in the order of the presses. Fulfils with nothing when it fails. */
const inTurn = <Result>(post: () => Promise<Result>) => inOrder(post).catch(() => undefined)

async function post(decision: Decision, repeatable: boolean) {
  const path = 'policyName' in decision ? '/policyAuthorization' : '/policyAuthorization/custom'
  await apiClient.post(path, decision, { repeatable })
  for (const decisions of decidedMeanwhile) decisions.push(decision)
}

/** Fulfils with the decision when the server has recorded it, otherwise with nothing. */
const decisionPost = <Made extends Decision>(type: string) =>
  createAppAsyncThunk<Made | undefined, Made>(type, (decision, { dispatch, getState, requestId }) => {
    const userId = getState().auth.currentUser.id
    if (!decision.authorized && userId !== null)
      dispatch(refused({ userId, decision: { ...decision, authorized: false }, press: requestId }))
    // A grant replaces only what was refused before it.
    const replaced = openRefusalOf(getState(), decision)?.press
    return inTurn(async () => {
      await post(decision, true)
      if (replaced) dispatch(refusalRecorded(replaced))
      return decision
    })
  })

export const createPolicyAuth = decisionPost<PolicyAuth>('createPolicyAuth')
export const createCustomPolicyAuth = decisionPost<CustomPolicyAuth>('createCustomPolicyAuth')

/**
 * Posts the decisions one after the other, even after one has failed, and tells whether all were recorded. What is
 * refused counts as refused at once, and is posted until the server has it.
 */
export const recordConsents =
  (decisions: Decision[]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const posts = decisions.map((decision) =>
      'policyName' in decision ? dispatch(createPolicyAuth(decision)) : dispatch(createCustomPolicyAuth(decision)),
    )
    return (await Promise.all<{ payload?: unknown }>(posts)).every(({ payload }) => payload !== undefined)
  }

/** Tries once more to post each refusal that the server has not recorded. */
export const postOpenRefusals = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(
    openRefusals(getState()).map(({ decision, press = '' }) =>
      inTurn(async () => {
        if (openRefusalOf(getState(), decision)?.press !== press) return
        await post(decision, false)
        dispatch(refusalRecorded(press))
      }),
    ),
  )

/** Asks for the reward for setting one's data preferences, and tells whether the server has confirmed it. */
export const claimDataTask = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const send = () => apiClient.post('/policyAuthorization/claimDataTask')
  return dispatch(untilAnswered({ report: 'dataReward' }, { send })).then(
    () => true,
    () => false,
  )
}
