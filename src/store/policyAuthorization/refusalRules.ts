import type { Consents, PolicyType, Refusal } from '../../api/records/consents'
import type { RootState } from '../rootReducer'
import { consentOf, withDecision, type Decision } from './policyAuthorizationRules'

/** Those of the person who is signed in. */
export const ownRefusals = ({ auth, refusals }: RootState) =>
  refusals.list.filter(({ userId }) => userId === auth.currentUser.id)

const isOpen = ({ press }: Refusal) => press !== undefined

/** The refusals that the server has not recorded yet. */
export const openRefusals = (state: RootState) => ownRefusals(state).filter(isOpen)

export const openRefusalOf = (state: RootState, decision: Decision) =>
  openRefusals(state).find((refusal) => consentOf(refusal.decision) === consentOf(decision))

/** The server's map undoes only a refusal that it has recorded, and only by naming the consent. */
export const withRefusals = (consents: Consents, refusals: Refusal[]): Consents =>
  refusals.reduce((map, { decision, press }) => {
    const isGrantedSince = press === undefined && 'policyName' in decision && map[decision.policyName] !== undefined
    return isGrantedSince ? map : withDecision(map, decision)
  }, consents)

/** Runs after every action, so that no fetch, restart or sign-in can turn a refusal into anything else. */
export function keepRefusals(before: RootState | undefined, state: RootState): RootState {
  const userId = state.auth.currentUser.id
  const hasChanged =
    userId !== before?.auth.currentUser.id ||
    state.policyAuthorization !== before.policyAuthorization ||
    state.refusals !== before.refusals
  if (userId === null || !hasChanged) return state

  const policyAuthorization = withRefusals(state.policyAuthorization, ownRefusals(state))
  const open = openRefusals(state)
  const recorded = Object.entries(policyAuthorization)
    .filter(([name, value]) => value === false && !open.some(({ decision }) => consentOf(decision) === name))
    .map(([name]) => ({ userId, decision: { policyName: name as PolicyType, authorized: false as const } }))
  const others = state.refusals.list.filter((refusal) => refusal.userId !== userId)
  return { ...state, policyAuthorization, refusals: { ...state.refusals, list: [...others, ...open, ...recorded] } }
}
