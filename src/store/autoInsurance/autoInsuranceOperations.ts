import { apiClient } from '../../api/apiClient'
import {
  InsuranceAccountsAnswer,
  InsuranceConnectAnswer,
  InsuranceOffersAnswer,
  InsurancePoliciesAnswer,
  type InsuranceAccount,
} from '../../api/records/insurance'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { sendOnce } from '../sendOnce'

type Connection = { connectionId?: string; issuerName?: string; isLinked?: boolean }

export const connectInsuranceAccount = createAppAsyncThunk(
  'connectInsuranceAccount',
  async ({ connectionId, issuerName, isLinked }: Connection, { dispatch }) => {
    const { account } = await sendOnce<{ account?: InsuranceAccount }>({
      send: async () => {
        const connection = { connectionId, issuerName, isLinked }
        return (await apiClient.post('/insurance/connect', connection, { schema: InsuranceConnectAnswer })).data
      },
      // This read stores the new account.
      find: async () => {
        const accounts = await dispatch(fresh(getInsuranceAccounts())).unwrap()
        return connectionId && accounts.some((account) => account.connectionId === connectionId) ? {} : undefined
      },
      findAfterRefusal: true,
    })
    return { account }
  },
  { outdates: () => [getInsuranceAccounts] },
)

export const getInsuranceAccounts = createAppAsyncThunk('getInsuranceAccounts', async () => {
  const { data } = await apiClient.get('/insurance/accounts', {
    params: { isLinkedOnly: false },
    schema: InsuranceAccountsAnswer,
  })
  return data.accounts
})

export const getInsuranceOffers = createAppAsyncThunk('getInsuranceOffers', async () => {
  const { data } = await apiClient.get('/insurance/offers', { schema: InsuranceOffersAnswer })
  return data.offers
})

export const getInsurancePolicies = createAppAsyncThunk('getInsurancePolicies', async () => {
  const { data } = await apiClient.get('/insurance/policies', { schema: InsurancePoliciesAnswer })
  return data.policies
})
