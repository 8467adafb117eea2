import type { UnknownAction } from '@reduxjs/toolkit'
import { expect, test, vi } from 'vitest'
import { REFUSED_NUMBERS } from '../../../server/api/session'
import { startTestApp } from '../../../simulator/startTestApp'
import { Microblink } from '../../native/Microblink'
import { register } from '../../native/nativeModule'
import { clearUserStore, deleteAccount, getCurrentUser, logout } from '../auth/authOperations'
import { send2FA, verify2FAWithFacetec } from '../cashout/cashoutOperations'
import { createEmailLink, unlinkEmailAccount } from '../emailAccounts/emailAccountsOperations'
import {
  deletePlaidLink,
  getLinkedAccounts,
  getPlaidLinkToken,
  reLinkPlaidAccount,
} from '../linkedAccount/cards/cardOperations'
import { syncReceipts } from '../linkedAccount/syncOperations'
import { unlinkAccount } from '../linkedAccount/unlinkOperations'
import {
  createPhoneVerification,
  validatePhoneUpdate,
  verifyAndLogin,
  verifyAndUpdateNumber,
} from '../phoneVerification/phoneVerificationOperations'
import { getExperianToken } from '../task/taskOperations'
import { generalError, hideModal, modalReducer, showError, syncingReceipt, unlinkReceipt } from './modalSection'

type Operation = { typePrefix: string }

const arg = { retailer: 'amazon' }
const pending = ({ typePrefix }: Operation) => ({ type: `${typePrefix}/pending`, meta: { arg } })
const fulfilled = ({ typePrefix }: Operation, payload?: unknown) => ({ type: `${typePrefix}/fulfilled`, payload })
const rejected = ({ typePrefix }: Operation, payload?: unknown, aborted = false) => ({
  type: `${typePrefix}/rejected`,
  payload,
  meta: { arg, aborted },
})

const after = (...actions: UnknownAction[]) => actions.reduce(modalReducer, modalReducer(undefined, { type: 'start' }))

const error = (errorMessage: unknown) => ({
  id: 'Error',
  modalProps: { errorMessage },
  verticalPercent: 0.3,
  hideCloseButton: false,
})

const WITH_TEXT = [
  send2FA,
  verify2FAWithFacetec,
  getLinkedAccounts,
  deletePlaidLink,
  getPlaidLinkToken,
  reLinkPlaidAccount,
  createPhoneVerification,
  verifyAndLogin,
  verifyAndUpdateNumber,
]
const WITH_RECORD = [validatePhoneUpdate, createEmailLink, unlinkEmailAccount]

test('a failed operation opens its message', () => {
  for (const operation of WITH_TEXT) expect(after(rejected(operation, 'Why'))).toMatchObject(error('Why'))
  for (const operation of WITH_RECORD) {
    expect(after(rejected(operation, { errorMessage: 'Why' }))).toMatchObject(error('Why'))
  }
  expect(after(rejected(getExperianToken))).toMatchObject(error('Something went wrong, please try again.'))
})

test('a failure that its page explains, or whose user has left, opens nothing', () => {
  const quiet = [
    rejected(send2FA, 'EXISTING_PENDING_REVIEW'),
    rejected(verify2FAWithFacetec, 'CASHOUT_IN_REVIEW'),
    ...WITH_RECORD.map((operation) => rejected(operation, { errorType: 'silent' })),
    ...[...WITH_TEXT, ...WITH_RECORD, getExperianToken, syncReceipts].map((each) => rejected(each, undefined, true)),
  ]
  for (const action of quiet) expect(after(action), action.type).toEqual(after())
})

test('an error stays through whatever else happens, until it is closed', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(validatePhoneUpdate(REFUSED_NUMBERS.voip))

  await dispatch(getCurrentUser())
  dispatch(rejected(unlinkAccount))
  expect(state().modal).toMatchObject(error(expect.stringContaining('VoIP')))

  dispatch(hideModal(state().modal.serial))
  expect(state().modal.id).toBe('')
})

test('an error that replaces a progress dialog has its own size, and outlives the timer of that dialog', () => {
  const progress = unlinkReceipt('Amazon')
  expect(after(progress)).toMatchObject({ id: 'UnlinkReceiptModal', verticalPercent: 0.15, hideCloseButton: true })

  expect(after(progress, generalError(), hideModal(after(progress).serial))).toMatchObject(
    error('Something went wrong.'),
  )
})

test('a progress dialog closes at the next unrelated action', () => {
  const openers = [syncingReceipt({ retailerName: 'Amazon' }), pending(unlinkAccount)]
  for (const open of openers) {
    expect(after(open).id, open.type).not.toBe('')
    expect(after(open, pending(getCurrentUser)).id, open.type).toBe('')
  }
})

test('"Unlinked!" stays while the accounts are read again', () => {
  for (const done of [unlinkReceipt('Amazon'), fulfilled(unlinkAccount, 'amazon')])
    expect(after(done, pending(getLinkedAccounts), fulfilled(getLinkedAccounts))).toMatchObject(after(done))
})

test('an unlink shows its progress and its end in one dialog; a failed one closes it', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  const unlinkRetailer = vi.fn().mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  register(Microblink, { unlinkRetailer } as unknown as Microblink)

  const unlinking = dispatch(unlinkAccount({ retailer: 'amazon' }))
  const { serial, modalProps } = state().modal
  expect(modalProps).toEqual({ loading: true, retailer: 'amazon' })
  await unlinking.unwrap()
  const unlinked = { serial, modalProps: { loading: false, retailer: 'amazon' } }
  expect(state().modal).toMatchObject(unlinked)
  // The Accounts tab, to which it leads, reads its lists at once.
  await dispatch(getCurrentUser())
  expect(state().modal).toMatchObject(unlinked)

  await dispatch(unlinkAccount({ retailer: 'amazon' }))
  expect(state().modal.id).toBe('')
})

test('failing linked accounts are told once until they have loaded again, and never over another message', () => {
  const failure = rejected(getLinkedAccounts, 'Cards')
  const close = hideModal(1)

  expect(after(failure, close, failure).id).toBe('')
  expect(after(failure, close, fulfilled(getLinkedAccounts), failure)).toMatchObject(error('Cards'))
  expect(after(showError('Payout'), failure)).toMatchObject(error('Payout'))
  expect(after(showError('Payout'), failure, close, failure)).toMatchObject(error('Cards'))
})

test('the dialog of a user who has left goes', () => {
  for (const leave of [pending(logout), rejected(deleteAccount), clearUserStore()]) {
    expect(after(showError('Why'), leave).id, leave.type).toBe('')
  }
})
