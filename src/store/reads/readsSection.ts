import { isAsyncThunkAction, isPending, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import { isLeaving } from '../auth/authOperations'
import { connectInsuranceAccount, getInsuranceAccounts } from '../autoInsurance/autoInsuranceOperations'
import { getLinkedChatGPTAccounts, linkChatGPTAccount } from '../chatGPT/chatGPTOperations'
import { createSection } from '../createSection'
import { createEmailLink, getLinkedEmailAccounts } from '../emailAccounts/emailAccountsOperations'
import { getHealthSources, saveAppleHealthKitConnection, saveGoogleFitConnection } from '../health/healthOperations'
import { createPlaidLink, getLinkedAccounts } from '../linkedAccount/cards/cardOperations'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { isOutcomeOpen } from '../sendOnce'
import { isFailure, type Operation } from './readsRules'

/** The types of the operations that have run since the app was started and this user signed in. */
export type ReadsState = {
  /** At least once. A list to which a lost answer may have added a link counts as unread again. */
  succeeded: string[]
  /** The last time. */
  failed: string[]
}

/** What links something, with the list that shows it. */
const LIST_AFTER: Partial<Record<string, Operation>> = {
  [createPlaidLink.typePrefix]: getLinkedAccounts,
  [createEmailLink.typePrefix]: getLinkedEmailAccounts,
  [linkChatGPTAccount.typePrefix]: getLinkedChatGPTAccounts,
  [connectInsuranceAccount.typePrefix]: getInsuranceAccounts,
  [saveAppleHealthKitConnection.typePrefix]: getHealthSources,
  [saveGoogleFitConnection.typePrefix]: getHealthSources,
}

/** The read of the consents does not reject when it has failed, but brings nothing. */
const hasBroughtNothing = (action: UnknownAction) => getPolicyAuths.fulfilled.match(action) && !action.payload

const initialState: ReadsState = { succeeded: [], failed: [] }

function put(list: string[], operation: string, isIn: boolean) {
  const place = list.indexOf(operation)
  if (isIn && place < 0) list.push(operation)
  if (!isIn && place >= 0) list.splice(place, 1)
}

const section = createSection({
  name: 'reads',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addMatcher(isLeaving, () => initialState)
    builder.addMatcher(isAsyncThunkAction, ({ succeeded, failed }, action) => {
      if (isPending(action) || ('aborted' in action.meta && action.meta.aborted)) return
      const [, operation, outcome] = /^(.*)\/(\w+)$/.exec(action.type)!
      const hasWorked = outcome === 'fulfilled' && !isFailure(action.payload) && !hasBroughtNothing(action)
      put(failed, operation, !hasWorked)
      if (hasWorked) put(succeeded, operation, true)
      const list = LIST_AFTER[operation]
      if (list && 'error' in action && isOutcomeOpen(action.error)) put(succeeded, list.typePrefix, false)
    })
  },
})

export const readsReducer: Reducer<ReadsState> = section.reducer
