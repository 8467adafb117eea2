import type { Consents, CustomPolicy, PolicyAuth, PolicyType } from '../../api/records/consents'

/** In the order of `names`. A consent that the server does not know counts as changed once it is set, even to false. */
export const changedConsents = (saved: Consents, draft: Consents, names: readonly PolicyType[]): PolicyAuth[] =>
  names
    .filter((name) => draft[name] !== saved[name])
    .map((policyName) => ({ policyName, authorized: draft[policyName] === true }))

export const healthStudies = ({ customPolicies = [] }: Consents): CustomPolicy[] =>
  customPolicies.filter(({ type }) => type === 'health').sort((a, b) => a.customPolicyId - b.customPolicyId)

export const changedStudies = (saved: Consents, draft: Consents): CustomPolicy[] =>
  healthStudies(draft).filter(({ customPolicyId, authorized }) =>
    healthStudies(saved).some((study) => study.customPolicyId === customPolicyId && study.authorized !== authorized),
  )
