import { isAnyOf, isRejected, type PayloadAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import type { TaskRecord } from '../../api/records/task'
import { isLeaving } from '../auth/authOperations'
import { OUTCOME_OPEN, send2FA, verify2FAWithFacetec } from '../cashout/cashoutOperations'
import { payoutFound } from '../cashout/payOnce'
import { unlinkChatGPTAccount } from '../chatGPT/chatGPTOperations'
import { createSection } from '../createSection'
import { createEmailLink, unlinkEmailAccount } from '../emailAccounts/emailAccountsOperations'
import { isUnsuccessfulRetry } from '../freshFetch'
import {
  deletePlaidLink,
  getLinkedAccounts,
  getPlaidLinkToken,
  reLinkPlaidAccount,
} from '../linkedAccount/cards/cardOperations'
import { syncReceipts } from '../linkedAccount/syncOperations'
import { unlinkAccount } from '../linkedAccount/unlinkOperations'
import { addPendingRequest, removePendingRequest } from '../pendingRequests/pendingRequestsSection'
import {
  createPhoneVerification,
  validatePhoneUpdate,
  verifyAndLogin,
  verifyAndUpdateNumber,
} from '../phoneVerification/phoneVerificationOperations'
import { isOutcomeOpen } from '../sendOnce'
import { getExperianToken } from '../task/taskOperations'

/** What the body of each dialog is given. */
export type ModalProps = {
  Error: { errorMessage?: string }
  OutcomeOpen: { errorMessage?: string }
  /** `retailerName` is the display name. */
  SyncingReceipt: { task?: TaskRecord; retailerName: string }
  /** `retailerName` is the retailer's key. */
  SyncingReceiptModalNew: { loading: boolean; result: boolean; credentialsIssue?: boolean; retailerName: string }
  /** `retailer` is the display name. */
  UnlinkReceiptModal: { retailer: string }
  /** `retailer` is the retailer's key. */
  UnlinkReceiptModalNew: { loading: boolean; retailer: string }
}

export type ModalId = keyof ModalProps

type Dialog = { [Id in ModalId]: { id: Id; modalProps: ModalProps[Id] } }[ModalId]

const MESSAGE_BOX = { verticalPercent: 0.3, horizontalPercent: 0.8, hideCloseButton: false }
const PROGRESS_BOX = { ...MESSAGE_BOX, verticalPercent: 0.15, hideCloseButton: true }

export type ModalState = (Dialog | { id: ''; modalProps: Record<string, never> }) &
  typeof MESSAGE_BOX & {
    /** Increments with each dialog opened, and so identifies this one. */
    serial: number
    /** Home fetches the linked accounts on every visit; a failure is shown only once until they load again. */
    hasToldLinkedAccountsFailure: boolean
  }

const NO_DIALOG = { id: '', modalProps: {}, ...MESSAGE_BOX } as const

const initialState: ModalState = { ...NO_DIALOG, serial: 0, hasToldLinkedAccountsFailure: false }

function opened(state: ModalState, dialog: Dialog, box: typeof MESSAGE_BOX): ModalState {
  return { ...state, ...dialog, ...box, serial: state.serial + 1 }
}

const withError = (state: ModalState, errorMessage?: string) =>
  opened(state, { id: 'Error', modalProps: { errorMessage } }, MESSAGE_BOX)

const closed = (state: ModalState): ModalState => (state.id ? { ...state, ...NO_DIALOG } : state)

const FAILURES: ModalState['id'][] = ['Error', 'OutcomeOpen', 'SyncingReceiptModalNew']

/** "Unlinked!" closes itself. After an unlink the accounts are read again at once, which would hide it. */
const isUnlinkNotice = ({ id, modalProps }: ModalState) =>
  id === 'UnlinkReceiptModal' || (id === 'UnlinkReceiptModalNew' && !modalProps.loading)

/** A failure stays until it has been read; every other dialog closes on the next action. */
const withoutProgress = (state: ModalState) =>
  FAILURES.includes(state.id) || isUnlinkNotice(state) ? state : closed(state)

/** The cash-out pages explain these themselves. */
const CASHOUT_CODES: unknown[] = ['CASHOUT_IN_REVIEW', 'EXISTING_PENDING_REVIEW', OUTCOME_OPEN]

const failsWithText = isAnyOf(
  deletePlaidLink.rejected,
  reLinkPlaidAccount.rejected,
  createPhoneVerification.rejected,
  verifyAndLogin.rejected,
  verifyAndUpdateNumber.rejected,
)
const mayFailWithMessage = isAnyOf(
  validatePhoneUpdate.rejected,
  createEmailLink.rejected,
  unlinkEmailAccount.rejected,
  unlinkChatGPTAccount.rejected,
)

const isLeftOpen = (action: UnknownAction): action is UnknownAction & { error: Error } =>
  isRejected(action) && isOutcomeOpen(action.error)

const section = createSection({
  name: 'modal',
  initialState: initialState as ModalState,
  reducers: {
    /** Closes the dialog with that `serial`, so that a stale timer cannot close a newer one. */
    hideModal: (state, { payload: serial }: PayloadAction<number>) => (serial === state.serial ? closed(state) : state),
    showError: (state, { payload }: PayloadAction<string>) => withError(state, payload),
    emailError: (state, { payload }: PayloadAction<string>) => withError(state, payload),
    generalError: (state) => withError(state, 'Something went wrong.'),
    unlinkReceipt: (state, { payload: retailer }: PayloadAction<string>) =>
      opened(state, { id: 'UnlinkReceiptModal', modalProps: { retailer } }, PROGRESS_BOX),
    syncingReceipt: (state, { payload: modalProps }: PayloadAction<ModalProps['SyncingReceipt']>) =>
      opened(state, { id: 'SyncingReceipt', modalProps }, PROGRESS_BOX),
  },
  extraReducers(builder) {
    builder.addCase(getLinkedAccounts.fulfilled, (state) => ({
      ...withoutProgress(state),
      hasToldLinkedAccountsFailure: false,
    }))
    builder.addCase(getLinkedAccounts.rejected, (state, { payload, meta }) => {
      if (meta.aborted || state.id || state.hasToldLinkedAccountsFailure) return state
      return { ...withError(state, payload), hasToldLinkedAccountsFailure: true }
    })
    builder.addCase(getPlaidLinkToken.rejected, (state, { payload }) => (payload ? withError(state, payload) : state))
    builder.addCase(getExperianToken.rejected, (state, { meta }) =>
      meta.aborted ? state : withError(state, 'Something went wrong, please try again.'),
    )

    // The failed call's error message is wrong once its payout has been found.
    builder.addCase(payoutFound, (state) => (state.id === 'OutcomeOpen' ? state : closed(state)))

    builder.addCase(unlinkAccount.pending, (state, { meta }) =>
      opened(
        state,
        { id: 'UnlinkReceiptModalNew', modalProps: { loading: true, retailer: meta.arg.retailer } },
        PROGRESS_BOX,
      ),
    )
    builder.addCase(unlinkAccount.fulfilled, (state, { payload: retailer }) => {
      const done = { id: 'UnlinkReceiptModalNew', modalProps: { loading: false, retailer } } as const
      return state.id === done.id ? { ...state, ...done } : opened(state, done, PROGRESS_BOX)
    })
    builder.addCase(syncReceipts.rejected, (state, { meta }) => {
      if (meta.aborted) return state
      const modalProps = { loading: false, result: false, retailerName: meta.arg.retailer }
      return opened(state, { id: 'SyncingReceiptModalNew', modalProps }, MESSAGE_BOX)
    })

    // Without a payload, the user has left, or the page that asked for a code.
    builder.addMatcher(isAnyOf(verify2FAWithFacetec.rejected, send2FA.rejected), (state, { payload }) =>
      payload === undefined || CASHOUT_CODES.includes(payload) ? state : withError(state, payload),
    )
    builder.addMatcher(failsWithText, (state, { payload }) =>
      payload === undefined ? state : withError(state, payload),
    )
    builder.addMatcher(mayFailWithMessage, (state, { payload }) =>
      payload?.errorMessage ? withError(state, payload.errorMessage) : state,
    )
    builder.addMatcher(isLeftOpen, (state, { error: { message: errorMessage } }) =>
      errorMessage ? opened(state, { id: 'OutcomeOpen', modalProps: { errorMessage } }, MESSAGE_BOX) : state,
    )
    builder.addMatcher(isLeaving, ({ serial }) => ({ ...initialState, serial }))

    // Ignore request bookkeeping: the operation's own action follows, and decides.
    builder.addMatcher(isAnyOf(addPendingRequest, removePendingRequest), () => {})
    builder.addDefaultCase(withoutProgress)
  },
})

export const { hideModal, showError, emailError, generalError, unlinkReceipt, syncingReceipt } = section.actions

/** A page that retries a read shows the failure itself, so a retry opens no dialog. */
export const modalReducer: Reducer<ModalState> = (state, action) =>
  state && isUnsuccessfulRetry(action) ? state : section.reducer(state, action)
