import * as v from 'valibot'
import { flag, listOf, maybe, named, record, required, text, type Infer } from '../fields'

export type PolicyType =
  | 'personalized_ads'
  | 'anonymous_research'
  | 'precise_geo_data'
  | 'sensitive_race_data'
  | 'app_usage_data_playtime_rewards'
  | 'app_usage_data_research_personalized_ads'
  | 'health_self_reported'
  | 'health_observed'

/** A study that the server offers besides the fixed consents. The app shows those of the type "health". */
export const CustomPolicy = record({
  customPolicyId: required.number,
  name: required.text,
  type: text,
  authorized: flag,
})
export type CustomPolicy = Infer<typeof CustomPolicy>

/** True is granted, false is declined or withdrawn; a consent that nobody has decided on is absent. */
export type Consents = Partial<Record<PolicyType, boolean>> & { customPolicies?: CustomPolicy[] }

export type PolicyAuth = { policyName: PolicyType; authorized: boolean }

export type CustomPolicyAuth = { policyId: number; authorized: boolean }

/** What somebody has refused. `press` is set until the server has recorded it. */
export const Refusal = record({
  userId: required.number,
  decision: v.union([
    record({ policyName: named<PolicyType>(), authorized: v.literal(false) }),
    record({ policyId: required.number, authorized: v.literal(false) }),
  ]),
  press: maybe(required.text),
})
export type Refusal = Infer<typeof Refusal>

/** Whatever is not a plain "yes" counts as "no". */
export const Consents = v.pipe(
  record({ customPolicies: v.nullish(listOf(CustomPolicy)) }),
  v.transform(({ customPolicies, ...decisions }): Consents => {
    const consents: Consents = {
      ...Object.fromEntries(Object.entries(decisions).map(([name, value]) => [name, value === true])),
      ...(customPolicies && { customPolicies }),
    }
    // To the deal partner, a map without any key counts as consent.
    return Object.keys(consents).length > 0 ? consents : { customPolicies: [] }
  }),
)
