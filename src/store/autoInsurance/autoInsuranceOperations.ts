import { apiClient } from '../../api/apiClient'
import {
  InsuranceAccountsAnswer,
  InsuranceConnectAnswer,
  InsuranceOffersAnswer,
  InsurancePoliciesAnswer,
} from '../../api/records/insurance'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

type Connection = { connectionId?: string; issuerName?: string; isLinked?: boolean }

export const connectInsuranceAccount = createAppAsyncThunk(
  'connectInsuranceAccount',
  async ({ connectionId, issuerName, isLinked }: Connection) => {
    const { data } = await apiClient.post(
      '/insurance/connect',
      { connectionId, issuerName, isLinked },
      { schema: InsuranceConnectAnswer },
    )
    return { account: data.account }
  },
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
