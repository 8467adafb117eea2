import type { Consents, CustomPolicyAuth, PolicyAuth, PolicyType } from '../../api/records/consents'

export type Decision = PolicyAuth | CustomPolicyAuth

export const consentOf = (decision: Decision) => ('policyName' in decision ? decision.policyName : decision.policyId)

/** A consent that is unknown counts as "no". */
export const isGranted = (consents: Consents, name: PolicyType) => consents[name] === true

/** The two consents that receipt scans, retailer syncs and videos ask for. */
export const hasDataDividends = (consents: Consents) =>
  isGranted(consents, 'personalized_ads') && isGranted(consents, 'anonymous_research')

export function withDecision(consents: Consents, decision: Decision): Consents {
  const { authorized } = decision
  if ('policyName' in decision) return { ...consents, [decision.policyName]: authorized }
  if (!consents.customPolicies) return consents
  const customPolicies = consents.customPolicies.map((policy) =>
    policy.customPolicyId === decision.policyId ? { ...policy, authorized } : policy,
  )
  return { ...consents, customPolicies }
}
