import { analytics } from '../../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../../analytics/partnerEvents'
import { apiClient } from '../../../api/apiClient'
import { describeFailure } from '../../../api/ApiError'
import { LinkedCards, NewCardAnswer, PlaidTokenAnswer, type LinkId } from '../../../api/records/links'
import { Plaid, type PlaidSuccess } from '../../../native/Plaid'
import { os } from '../../../utils/platform'
import { samePage } from '../../../utils/samePage'
import { createAppAsyncThunk } from '../../createAppAsyncThunk'
import { fresh, isFresh, retried } from '../../freshFetch'
import { hasRead } from '../../pendingRequests/pendingRequestsRules'
import { isOutcomeOpen, mayBeLinked, sendOnce, sendUnlink } from '../../sendOnce'

const SOMETHING_WENT_WRONG = 'Something went wrong, please try again.'
export const UNABLE_TO_LINK = 'Unable to link account. Please try again later.'

const fetchCards = async () => (await apiClient.get('/linkedAccounts', { schema: LinkedCards })).data

export const getLinkedAccounts = createAppAsyncThunk<LinkedCards>(
  'getLinkedAccounts',
  async (_, { rejectWithValue }) => {
    try {
      const { plaidLinks, hasPreviousPlaidLink } = await fetchCards()
      return { plaidLinks, hasPreviousPlaidLink }
    } catch {
      return rejectWithValue(SOMETHING_WENT_WRONG)
    }
  },
)

/** The token that opens Plaid: for a new card, or with an id to link that card again. */
export const getPlaidLinkToken = createAppAsyncThunk<string, LinkId | void>(
  'getPlaidToken',
  async (id, { rejectWithValue }) => {
    const isHere = samePage()
    try {
      const path = id == null ? '/plaid/link' : `/plaid/link/${encodeURIComponent(id)}`
      const { data } = await apiClient.get(path, {
        params: { operatingSystem: os },
        schema: PlaidTokenAnswer,
      })
      return data.token
    } catch (failure) {
      // Without a text, no dialog opens over the page that the user has gone on to.
      if (!isHere()) throw failure
      return rejectWithValue(UNABLE_TO_LINK)
    }
  },
)

// Plaid holds one token. A late one, requested by a page that was left, must not replace that of the next page.
let newestRequest = 0

/** Gives Plaid a new token: for a new card, or with an id to link that card again. */
export const preparePlaid = createAppAsyncThunk('preparePlaid', async (id: LinkId | void, { dispatch, extra }) => {
  const request = ++newestRequest
  const read = getPlaidLinkToken(id)
  const token = await dispatch(isFresh(extra) ? retried(read) : read).unwrap()
  if (request === newestRequest) Plaid.create({ token, noLoadingState: false })
})

export const createPlaidLink = createAppAsyncThunk(
  'createPlaidLink',
  async (success: PlaidSuccess, { dispatch, getState, rejectWithValue }) => {
    const known = getState().linkedAccount.plaidLinks.map(({ id }) => id)
    const isListKnown = hasRead(getState(), getLinkedAccounts)
    try {
      const { plaidLink } = await sendOnce({
        send: async () => (await apiClient.post('/plaid/item', success, { schema: NewCardAnswer })).data,
        find: async () => {
          const { plaidLinks } = await dispatch(retried(getLinkedAccounts())).unwrap()
          const plaidLink = plaidLinks.find(({ id }) => !known.includes(id))
          if (plaidLink && !isListKnown) throw new Error('It may be an earlier card')
          return plaidLink && { plaidLink }
        },
        findAfterRefusal: true,
        ifOpen: mayBeLinked('card'),
      })
      analytics.trackWithProperties('Plaid Link Added', { bankName: success.metadata.institution?.name })
      await logAppsFlyerEvent('CompleteRegistration')
      await logFirebaseEvent('CompleteRegistration')
      return { plaidLinks: plaidLink }
    } catch (failure) {
      analytics.trackWithProperties('Plaid Link Error', { error: describeFailure(failure) })
      if (isOutcomeOpen(failure)) throw failure
      return rejectWithValue('Plaid Link Error')
    }
  },
  { outdates: () => [getLinkedAccounts] },
)

export const deletePlaidLink = createAppAsyncThunk(
  'deletePlaidLink',
  async (id: LinkId, { rejectWithValue }) => {
    try {
      await sendUnlink({
        send: () => apiClient.delete(`/plaid/${encodeURIComponent(id)}`),
        isLinked: async () => (await fetchCards()).plaidLinks.some((card) => card.id === id),
        what: 'card',
      })
      analytics.track('Delete Plaid Account')
      return id
    } catch (failure) {
      analytics.trackWithProperties('Unlink Plaid Account Error', { err: describeFailure(failure) })
      if (isOutcomeOpen(failure)) throw failure
      return rejectWithValue(SOMETHING_WENT_WRONG)
    }
  },
  { outdates: () => [getLinkedAccounts] },
)

export const reLinkPlaidAccount = createAppAsyncThunk(
  'reLinkPlaidAccount',
  async (id: LinkId, { dispatch, rejectWithValue }) => {
    try {
      await apiClient.post(`/plaid/relink/${encodeURIComponent(id)}`, undefined, { repeatable: true })
      void dispatch(fresh(getLinkedAccounts()))
    } catch {
      return rejectWithValue('Unable to re-link account. Please try again later.')
    }
  },
)
