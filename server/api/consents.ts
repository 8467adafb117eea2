import type { Consents, CustomPolicy } from '../../src/api/records/consents'
import type { TaskType } from '../../src/api/records/task'
import { dataOf } from '../accounts'
import { refuse, type Routes } from '../routes'
import { award } from './tasks'

const DATA_TASK_POINTS = 10

const studies = (): CustomPolicy[] => [
  { customPolicyId: 1, name: 'Sleep and Activity Study', type: 'health', authorized: false },
  { customPolicyId: 2, name: 'Heart Health Study', type: 'health', authorized: false },
]

/** Ann and Eve have granted both main consents and declined a health one; nobody else has decided anything. */
export const consentsOf = dataOf(({ example }): Consents & { customPolicies: CustomPolicy[] } =>
  example === 'ann' || example === 'eve'
    ? { personalized_ads: true, anonymous_research: true, health_self_reported: false, customPolicies: studies() }
    : { customPolicies: [] },
)

export const dataTaskOf = dataOf(({ example }) => ({ isClaimed: example === 'ann' || example === 'eve' }))

export const consentsRoutes: Routes = {
  signedIn: {
    'GET /policyAuthorization': ({ account }) => consentsOf(account),
    'POST /policyAuthorization': ({ account, body: { policyName, authorized } }) => {
      const isName = typeof policyName === 'string' && policyName !== '' && policyName !== 'customPolicies'
      if (!isName || typeof authorized !== 'boolean') throw refuse(400, { message: 'This is no consent' })
      Object.assign(consentsOf(account), { [policyName]: authorized })
    },
    'POST /policyAuthorization/custom': ({ account, body: { policyId, authorized } }) => {
      const policy = consentsOf(account).customPolicies.find(({ customPolicyId }) => customPolicyId === policyId)
      if (!policy) throw refuse(404, { message: 'There is no such policy' })
      if (typeof authorized !== 'boolean') throw refuse(400, { message: 'This is no consent' })
      policy.authorized = authorized
    },
    'POST /policyAuthorization/claimDataTask': ({ account }) => {
      const task = dataTaskOf(account)
      if (task.isClaimed) throw refuse(409, { message: 'This reward has been claimed' })
      task.isClaimed = true
      award(account, { type: 'data_dividends' as TaskType, amount: DATA_TASK_POINTS, description: 'Data preferences' })
    },
  },
}
