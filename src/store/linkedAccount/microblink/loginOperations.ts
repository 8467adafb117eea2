import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { codeOf, messageOf } from '../../../api/ApiError'
import { timeoutOf } from '../../../api/records/appControls'
import { INVALID_CREDENTIALS, Microblink } from '../../../native/Microblink'
import { flashFailure } from '../../../utils/flash'
import { getRetailerId } from '../../../utils/retailers/retailerIds'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { retailerNameOf, REWARDED_RETAILERS } from '../../../utils/retailers/retailers'
import { forSameUser } from '../../../utils/sameUser'
import { MINUTE, SECOND, secondsSince } from '../../../utils/time'
import { rejectAfter, waitAtMost } from '../../../utils/timeouts'
import { createAppAsyncThunk } from '../../createAppAsyncThunk'
import { hasRead } from '../../pendingRequests/pendingRequestsRules'
import { isOutcomeOpen } from '../../sendOnce'
import { CHUNK_SYNC_MAX_RANGE } from '../chunkRules'
import { readCredentials, storeCredentials, type Credentials } from '../credentials'
import { followLink } from '../followLink'
import { eitherPartnerHas } from '../linkBonus'
import { checkLinkHistory } from '../linkedAccountOperations'
import { statusAfterLogin, type RetailerLinkStatus } from '../linkedRetailer'
import { creditLink, reportAccountLink } from '../reportLink'
import { dropSignIn, LastSignInError, signInTo } from './signIn'

export const CREDENTIALS_ERROR = 'CREDENTIALS_ERROR'
export const GENERIC_ERROR = 'GENERIC_ERROR'

const RELOGIN_TIMEOUT = 4 * MINUTE
const LONGEST_STORING = 5 * SECOND

type Login = Credentials & {
  retailer: string
  userId: number
  /** Collect the account's history right after the login. */
  shouldAutoSync: boolean
  shouldShowWebView: boolean
  previousStatus?: RetailerLinkStatus
  source?: RetailerLinkSource
}

async function signInWith({ email, password }: Credentials, retailer: string) {
  if (!(await Microblink.loginToRetailer(email, password, retailer, getRetailerId(retailer))))
    throw new Error('no result')
}

const loginTimedOut = (retailer: string, userId: number) => () => {
  analytics.trackWithProperties('Retailer Login Timeout', { retailer, userId })
  return new Error('Login operation timed out')
}

const failed = (failure: unknown) => ({ result: 'FAILURE', errorCode: codeOf(failure), sessionId: messageOf(failure) })

function mayBePaid(retailer: string) {
  const bonus = REWARDED_RETAILERS.includes(retailer) ? ': its bonus is paid only once' : ''
  return `The connection was lost before your ${retailerNameOf(retailer)} account was linked. Please link it again${bonus}.`
}

/** A Microblink login that the user started. */
export const linkAccount = createAppAsyncThunk<
  { retailer: string; reward?: number },
  Login,
  typeof CREDENTIALS_ERROR | typeof GENERIC_ERROR
>(
  'linkAccount',
  async (login, { dispatch, getState, requestId, rejectWithValue }) => {
    const { retailer, userId, email, password, source = RetailerLinkSource.UNKNOWN } = login
    const id = getRetailerId(retailer)
    const start = Date.now()
    const isWanted = dispatch(followLink('linkedRetailers', retailer))
    const report = (outcome: object) =>
      analytics.trackWithProperties('Retailer Login Result', {
        retailer,
        userId,
        email,
        requestTime: secondsSince(start),
        ...outcome,
      })

    analytics.trackWithProperties('Retailer Login Attempt', { retailer, userId, email, source })
    const signIn = () =>
      login.shouldShowWebView ? Microblink.webviewLoginToRetailer(retailer, id) : signInWith(login, retailer)
    const work = dispatch(signInTo({ retailer, loginId: requestId, isWanted, signIn }))
    function expectWanted() {
      if (!isWanted()) throw new Error('The shop was unlinked meanwhile')
    }
    async function dropUnusedSignIn(hasSignedIn: boolean) {
      const { linkedRetailers, roverLinkedRetailers } = getState().linkedAccount
      const status = statusAfterLogin(requestId, linkedRetailers[retailer])
      // A shop that came from Rover goes on earning there, and its receipts must not go up twice.
      const isEarningAtRover = hasSignedIn && status === 'ERROR' && roverLinkedRetailers[retailer]?.status === 'LINKED'
      if (isWanted() && (status === 'UNLINKED' || isEarningAtRover)) await dispatch(dropSignIn(retailer))
    }
    try {
      await rejectAfter(timeoutOf(getState().zuvi.controls.linkTimeoutWindow), work, loginTimedOut(retailer, userId))
      report({ result: 'SUCCESS' })

      // Once its bonus has been paid, a shop looks the same after a real refusal.
      const isUnpaid =
        hasRead(getState(), checkLinkHistory) && !eitherPartnerHas(getState(), retailer, 'hasEarnedLinkBonus')
      const { reward } = await reportAccountLink(retailer, { ifOpen: mayBePaid(retailer), findAfterRefusal: isUnpaid })
      // The link is paid by now. Without the credentials it only cannot repair itself.
      const storing = storeCredentials(retailer, userId, { email, password }).catch(() => {})
      await forSameUser(waitAtMost(LONGEST_STORING, storing))
      expectWanted()
      if (login.shouldAutoSync) {
        analytics.trackWithProperties('Post Login Smooth Sync Start', { retailer })
        Microblink.smoothSync(CHUNK_SYNC_MAX_RANGE, retailer, id)
      }
      await dispatch(creditLink(retailer, login.previousStatus))
      expectWanted()
      return { retailer, reward }
    } catch (failure) {
      report(failed(failure))
      // It may still work after the timeout.
      const hasSignedIn = work.then(
        () => true,
        () => false,
      )
      void hasSignedIn.then((hasWorked) => guarded('dropUnusedSignIn', () => dropUnusedSignIn(hasWorked)))
      if (failure instanceof LastSignInError) flashFailure()
      if (isOutcomeOpen(failure) && isWanted()) throw failure
      return rejectWithValue(codeOf(failure) === INVALID_CREDENTIALS ? CREDENTIALS_ERROR : GENERIC_ERROR)
    }
  },
  { changesBalance: 'atEnd' },
)

type Relogin = { userId: number; retailerKey: string; creds: string }

/** A Microblink login from stored credentials, given as their JSON text. Fulfils and rejects with the retailer key. */
export const linkExisting = createAppAsyncThunk(
  'linkExisting',
  async ({ userId, retailerKey: retailer, creds }: Relogin, { dispatch, requestId, rejectWithValue }) => {
    const start = Date.now()
    const isWanted = dispatch(followLink('linkedRetailers', retailer))
    const report = (outcome: object) =>
      analytics.trackWithProperties('Retailer Login Result', {
        retailer,
        userId,
        requestTime: secondsSince(start),
        ...outcome,
      })

    analytics.trackWithProperties('Retailer Login Attempt', { retailer, userId })
    try {
      const signIn = () => signInWith(readCredentials(creds), retailer)
      const work = dispatch(signInTo({ retailer, loginId: requestId, isWanted, signIn }))
      await rejectAfter(RELOGIN_TIMEOUT, work, loginTimedOut(retailer, userId))
      report({ result: 'SUCCESS' })
      return retailer
    } catch (failure) {
      report(failed(failure))
      return rejectWithValue(retailer)
    }
  },
)
