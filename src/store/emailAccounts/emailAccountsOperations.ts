import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { answerOf, codeOf, describeFailure } from '../../api/ApiError'
import { config } from '../../api/config'
import {
  EmailJobsAnswer,
  EmailLink,
  EmailLinksAnswer,
  NewEmailJobAnswer,
  type EmailAccount,
  type EmailJob,
  type LinkId,
} from '../../api/records/links'
import { Microblink } from '../../native/Microblink'
import { forSameUser, sameUser } from '../../utils/sameUser'
import { createTurns } from '../../utils/turns'
import { createAppAsyncThunk, createCancellableAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { isAutomaticRepeat } from '../freshFetch'
import { signInsLeft, withUnlinkTimeout } from '../linkedAccount/unlinkOperations'
import { isOutcomeOpen, mayBeLinked, sendOnce, sendUnlink } from '../sendOnce'
import type { Inboxes } from './emailAccountsRules'

type EmailFailure = {
  errorType: 'emailLinkError' | 'unlinkError'
  errorMessage?: string
  /** The phone has dropped its sign-in, but the server keeps the inbox. */
  hasDroppedSignIn?: boolean
}

const fetchLinks = async () => (await apiClient.get('/email/linksv2', { schema: EmailLinksAnswer })).data

const inTurn = createTurns()

const heldAddresses = async () => (await forSameUser(Microblink.getLinkedEmailAccounts())).map(({ email }) => email)

/** Asks Microblink, since an earlier try may have changed what it holds. It refuses to drop a sign-in twice. */
async function dropSignIn(email: string) {
  const drop = async () => (await heldAddresses()).includes(email) && Microblink.unlinkEmailAccount(email)
  await withUnlinkTimeout(drop())
}

function linkErrorMessage(code: string | undefined) {
  switch (code) {
    case '0':
      return undefined
    case '1':
      return "Unable to link email account. The email address isn't valid or not supported at the moment."
    case '2':
      return 'Unable to link email account. Incorrect password, please double check and try again.'
    case 'error_email_mismatch':
      return 'Unable to link email account. You cannot change the email address associated with this link. Please create a new link.'
    default:
      return 'Unable to link email account. Please check your email/password combination and try again.'
  }
}

function reportFailure(event: string, failure: unknown, properties?: object) {
  const err = JSON.stringify({ ...describeFailure(failure), code: codeOf(failure) })
  analytics.trackWithProperties(`[EmailLinking] ${event}`, { ...properties, err })
}

/** The sign-in takes minutes. Once nobody waits for it any more, it is removed with the other stale ones. */
const signIn =
  (email: string, isWanted: () => boolean): AppThunk<Promise<string>> =>
  async (dispatch) => {
    const address = await Microblink.loginToEmail(email)
    if (isWanted()) return address
    dispatch(signInsLeft({ inboxes: true }))
    throw new Error('The user has left or has unlinked the inbox')
  }

type NewLink = {
  email: string
  /** What has to be known about the inboxes so far. The sign-in opens meanwhile, and the link is made afterwards. */
  after?: Promise<unknown>
}

/** Links an inbox again, or with an empty address a new one of the user's choice. */
export const createEmailLink = createAppAsyncThunk<EmailAccount, NewLink, EmailFailure>(
  'createEmailLink',
  async ({ email, after }, { dispatch, getState, rejectWithValue }) => {
    const same = sameUser()
    const findKnown = () => getState().emailAccounts.linked.find((inbox) => inbox.email === email)
    const known = findKnown()
    const isWanted = () => same() && (!known || !!findKnown())
    try {
      if (known?.shouldRelink) await dropSignIn(email)
      const address = await forSameUser(dispatch(signIn(email, isWanted)))
      // The server's link was valid; only this phone lacked the sign-in.
      if (known && !known.shouldRelink) return { ...known, locallyLinked: true }
      if (after) await forSameUser(after)

      const link = await sendOnce({
        send: () =>
          inTurn(async () => (await apiClient.post('/email/link', { email: address }, { schema: EmailLink })).data),
        find: async () => {
          const { links } = await fetchLinks()
          return links.find((inbox) => inbox.email === address && !inbox.shouldRelink)
        },
        findAfterRefusal: true,
        ifOpen: mayBeLinked('inbox'),
      })
      analytics.track('[EmailLinking] Email Linked Successfully')
      return { ...link, locallyLinked: true }
    } catch (failure) {
      const code = codeOf(failure)
      reportFailure('Email Link Error', failure, { email, code })
      if (isOutcomeOpen(failure)) throw failure
      const errorMessage = isWanted() ? linkErrorMessage(code) : undefined
      return rejectWithValue({ errorType: 'emailLinkError', ...(errorMessage && { errorMessage }) })
    }
  },
  { changesBalance: 'atEnd', outdates: () => [getLinkedEmailAccounts] },
)

/** Fulfils with whether the scrape job was created and the server told of it. */
export const createEmailJob = createAppAsyncThunk(
  'createEmailJob',
  async ({ emailAccount, lookbackDays }: { emailAccount: EmailAccount; lookbackDays: number }) => {
    const { email } = emailAccount
    try {
      const jobId = await forSameUser(
        Microblink.createEmailJob(email, lookbackDays, config.MICROBLINK_REMOTE_SCRAPE_URL),
      )
      const { data } = await apiClient.post('/email/job', { jobId, email, lookbackDays }, { schema: NewEmailJobAnswer })
      analytics.trackWithProperties('[EmailLinking] Email Job Created', data)
      return true
    } catch (failure) {
      reportFailure('Email Job Error', failure, {
        emailAccount,
        message: answerOf(failure)?.data.message ?? 'unkown error',
      })
      return false
    }
  },
)

/**
 * After a failure the caller gets an empty list, and the section keeps what it holds. It has a request window: a caller
 * that needs the list reads it with `awaitRead`.
 */
export const getLinkedEmailAccounts = createCancellableAsyncThunk(
  'getLinkedEmailAccounts',
  async (_, { extra }): Promise<Inboxes & { hasFailed?: true }> => {
    try {
      const held = new Set(await heldAddresses())
      const { links, hasDeletedLinks } = await fetchLinks()
      return { linked: links.map((link) => ({ ...link, locallyLinked: held.has(link.email) })), hasDeletedLinks }
    } catch (failure) {
      if (!isAutomaticRepeat(extra)) reportFailure('Get Email Linked Accounts Error', failure)
      return { linked: [], hasDeletedLinks: false, hasFailed: true }
    }
  },
  { secondsElapsedBetweenRequests: 3 },
)

/** One page of an inbox's jobs, from 1. Empty past the end. */
export const getEmailJobsByLink = createAppAsyncThunk(
  'getEmailJobsByLink',
  async ({ id, page }: { id: LinkId; page: number }, { extra }): Promise<EmailJob[]> => {
    try {
      const { data } = await apiClient.get(`/email/links/${encodeURIComponent(id)}/jobs`, {
        params: { page },
        schema: EmailJobsAnswer,
      })
      return data
    } catch (failure) {
      if (!isAutomaticRepeat(extra)) reportFailure('Get Email Jobs Error', failure)
      throw failure
    }
  },
)

export const unlinkEmailAccount = createAppAsyncThunk<EmailAccount, EmailAccount, EmailFailure>(
  'unlinkEmailAccount',
  async (inbox, { rejectWithValue }) => {
    let hasDroppedSignIn = false
    try {
      await dropSignIn(inbox.email)
      hasDroppedSignIn = true
      await sendUnlink({
        send: () => inTurn(() => apiClient.delete(`/email/link/${encodeURIComponent(inbox.id)}`)),
        isLinked: async () => (await fetchLinks()).links.some(({ id }) => id === inbox.id),
        what: 'inbox',
      })
      analytics.track('[EmailLinking] Email Unlinked Successfully')
      return inbox
    } catch (failure) {
      reportFailure('Email Unlinking Error', failure)
      if (isOutcomeOpen(failure)) throw failure
      const errorMessage = 'Unable to unlink your email account'
      return rejectWithValue({ errorType: 'unlinkError', errorMessage, ...(hasDroppedSignIn && { hasDroppedSignIn }) })
    }
  },
  { outdates: () => [getLinkedEmailAccounts] },
)
