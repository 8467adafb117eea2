import type { Consents, CustomPolicy, PolicyAuth, PolicyType } from '../../api/records/consents'
import { consentOf, type Decision } from '../../store/policyAuthorization/policyAuthorizationRules'

/** In the order of `names`. A consent that the server does not know counts as changed once it is set, even to false. */
export const changedConsents = (saved: Consents, draft: Consents, names: readonly PolicyType[]): PolicyAuth[] =>
  names
    .filter((name) => draft[name] !== saved[name])
    .map((policyName) => ({ policyName, authorized: draft[policyName] === true }))

/** All choices about the consents that are off in the end. */
export const switchedOff = (choices: Decision[]) =>
  choices.filter((choice) => !choices.findLast((later) => consentOf(later) === consentOf(choice))?.authorized)

export const healthStudies = ({ customPolicies = [] }: Consents): CustomPolicy[] =>
  customPolicies.filter(({ type }) => type === 'health').sort((a, b) => a.customPolicyId - b.customPolicyId)

export const changedStudies = (saved: Consents, draft: Consents): CustomPolicy[] =>
  healthStudies(draft).filter(({ customPolicyId, authorized }) =>
    healthStudies(saved).some((study) => study.customPolicyId === customPolicyId && study.authorized !== authorized),
  )
