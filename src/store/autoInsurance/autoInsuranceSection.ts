import type { Reducer } from '@reduxjs/toolkit'
import type { InsuranceAccount, InsuranceOffer, InsurancePolicySummary } from '../../api/records/insurance'
import { createSection } from '../createSection'
import { followRequest, type RequestStatus } from '../requestStatus'
import {
  connectInsuranceAccount,
  getInsuranceAccounts,
  getInsuranceOffers,
  getInsurancePolicies,
} from './autoInsuranceOperations'

export type AutoInsuranceState = {
  /** The first counts as the latest. */
  accounts: InsuranceAccount[]
  offers?: InsuranceOffer[]
  policies?: InsurancePolicySummary
  getAutoInsuranceAccountsRequestStatus: RequestStatus
  getAutoInsuranceOffersRequestStatus: RequestStatus
  getAutoInsurancePoliciesRequestStatus: RequestStatus
}

const initialState: AutoInsuranceState = {
  accounts: [],
  getAutoInsuranceAccountsRequestStatus: 'NOT_STARTED',
  getAutoInsuranceOffersRequestStatus: 'NOT_STARTED',
  getAutoInsurancePoliciesRequestStatus: 'NOT_STARTED',
}

const section = createSection({
  name: 'autoInsurance',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(connectInsuranceAccount.fulfilled, (state, { payload: { account } }) => {
      if (account?.isLinked) state.accounts.push(account)
    })
    followRequest(builder, getInsuranceAccounts, { into: 'accounts', status: 'getAutoInsuranceAccountsRequestStatus' })
    followRequest(builder, getInsuranceOffers, { into: 'offers', status: 'getAutoInsuranceOffersRequestStatus' })
    followRequest(builder, getInsurancePolicies, { into: 'policies', status: 'getAutoInsurancePoliciesRequestStatus' })
  },
})

export const autoInsuranceReducer: Reducer<AutoInsuranceState> = section.reducer
