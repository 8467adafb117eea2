import type { Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { isOutcomeOpen } from '../sendOnce'
import { createEmailJob, createEmailLink, getLinkedEmailAccounts, unlinkEmailAccount } from './emailAccountsOperations'
import type { Inboxes } from './emailAccountsRules'

export type EmailAccountsState = Inboxes

const initialState: EmailAccountsState = { linked: [], hasDeletedLinks: false }

const section = createSection({
  name: 'emailAccounts',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getLinkedEmailAccounts.fulfilled, (state, { payload }) =>
      payload.hasFailed ? state : { ...payload, linked: keepIfEqual(state.linked, payload.linked) },
    )
    builder.addCase(createEmailLink.fulfilled, (state, { payload }) => {
      state.linked = [...state.linked.filter(({ email }) => email !== payload.email), payload]
    })
    // The server does the same to its record.
    builder.addCase(createEmailJob.fulfilled, (state, { payload: isCreated, meta }) => {
      const inbox = state.linked.find(({ email }) => email === meta.arg.emailAccount.email)
      if (inbox) Object.assign(inbox, isCreated ? { createJob: false, isPendingSync: true } : { createJob: true })
    })
    builder.addCase(unlinkEmailAccount.rejected, (state, { payload, error, meta }) => {
      const inbox = state.linked.find(({ id }) => id === meta.arg.id)
      if (inbox && payload?.hasDroppedSignIn) inbox.locallyLinked = false
      // The server may have no link any more, so a sign-in alone would not bring it back.
      if (inbox && isOutcomeOpen(error)) Object.assign(inbox, { locallyLinked: false, shouldRelink: true })
    })
    builder.addCase(unlinkEmailAccount.fulfilled, (state, { payload }) => {
      state.linked = state.linked.filter(({ email }) => email !== payload.email)
      state.hasDeletedLinks = true
    })
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const emailAccountsReducer: Reducer<EmailAccountsState> = section.reducer
