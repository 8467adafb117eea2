export type PolicyType =
  | 'personalized_ads'
  | 'anonymous_research'
  | 'precise_geo_data'
  | 'sensitive_race_data'
  | 'app_usage_data_playtime_rewards'
  | 'app_usage_data_research_personalized_ads'
  | 'health_self_reported'
  | 'health_observed'

/** A study that the server offers beside the fixed consents. The app shows those of the type "health". */
export type CustomPolicy = { customPolicyId: number; name: string; type: string; authorized: boolean }

/** True is granted, false is declined or withdrawn; a consent that nobody has decided on is absent. */
export type Consents = Partial<Record<PolicyType, boolean>> & { customPolicies?: CustomPolicy[] }

export type PolicyAuth = { policyName: PolicyType; authorized: boolean }

export type CustomPolicyAuth = { policyId: number; authorized: boolean }

/** The server's map, in which whatever is not a plain "yes" counts as "no". */
export function readConsents({ customPolicies, ...entries }: Consents): Consents {
  const consents: Consents = Object.fromEntries(Object.entries(entries).map(([name, value]) => [name, value === true]))
  if (!customPolicies) return consents
  return {
    ...consents,
    customPolicies: customPolicies.map((policy) => ({ ...policy, authorized: policy.authorized === true })),
  }
}
