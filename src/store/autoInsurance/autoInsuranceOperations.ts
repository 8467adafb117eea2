import { apiClient } from '../../api/apiClient'
import type { InsuranceAccount, InsuranceOffer, InsurancePolicySummary } from '../../api/records/insurance'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

type Connection = { connectionId?: string; issuerName?: string; isLinked?: boolean }

export const connectInsuranceAccount = createAppAsyncThunk(
  'connectInsuranceAccount',
  async ({ connectionId, issuerName, isLinked }: Connection) => {
    const { data } = await apiClient.post<{ account?: InsuranceAccount }>(
      '/insurance/connect',
      { connectionId, issuerName, isLinked },
      { needs: ['account?:record'] },
    )
    return { account: data.account }
  },
)

export const getInsuranceAccounts = createAppAsyncThunk('getInsuranceAccounts', async () => {
  const { data } = await apiClient.get<{ accounts: InsuranceAccount[] }>('/insurance/accounts', {
    params: { isLinkedOnly: false },
    needs: ['accounts[]:record'],
  })
  return data.accounts
})

export const getInsuranceOffers = createAppAsyncThunk('getInsuranceOffers', async () => {
  const { data } = await apiClient.get<{ offers: InsuranceOffer[] }>('/insurance/offers', {
    needs: ['offers[]:record'],
  })
  return data.offers
})

export const getInsurancePolicies = createAppAsyncThunk('getInsurancePolicies', async () => {
  const { data } = await apiClient.get<{ policies: InsurancePolicySummary }>('/insurance/policies', {
    needs: ['policies.policies?[]:record'],
  })
  return data.policies
})
