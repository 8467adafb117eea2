import type { Owed } from '../../api/records/owed'
import type { AppThunk } from '../createAppAsyncThunk'
import {
  markAmazonRetailerLinkedForDataLinkChecklist,
  markWalmartRetailerLinkedForDataLinkChecklist,
} from '../dataLinkChecklist/dataLinkChecklistOperations'
import { isAskingForAccess } from '../health/healthAccessOperations'
import { isLinkedOnServer } from '../health/healthRules'
import { unlinkHealth } from '../health/unlinkHealth'
import { isCardBonusDue } from '../linkedAccount/cards/linkCard'
import { reportRoverLink } from '../linkedAccount/reportLink'
import { collectOwedDataReward } from '../policyAuthorization/collectDataReward'
import { addAwaitedCode, addReferralCode } from '../referral/referralOperations'
import { markWeeklyErrorEarning } from '../retailerErrorExperiment/retailerErrorExperimentOperations'
import type { RootState } from '../rootReducer'
import { claimBankLinkBonus } from '../task/taskOperations'
import { ownReports } from './owedRules'
import { isUnderWay } from './untilAnswered'

/** What sends each report again. */
const SENDERS: Record<Owed['report'], (about: string | number, state: RootState) => AppThunk<unknown>> = {
  roverLink: (shop) => reportRoverLink(String(shop)),
  invitation: (referringUserID, { auth: { currentUser } }) =>
    addReferralCode({ referringUserID, firstName: currentUser.firstName, lastName: currentUser.lastName }),
  invitationCode: (code) => addAwaitedCode(String(code)),
  repair: (shop) => markWeeklyErrorEarning({ retailerId: String(shop) }),
  amazonLink: () => markAmazonRetailerLinkedForDataLinkChecklist(),
  walmartLink: () => markWalmartRetailerLinkedForDataLinkChecklist(),
  cardBonus: () => claimBankLinkBonus(),
  dataReward: () => collectOwedDataReward(),
  healthUnlink: () => unlinkHealth(),
}

/** What the server would refuse: the claim for a card that it does not have yet, the unlink of what is not linked. */
const isTooEarlyOrLate = (state: RootState, { report }: Owed) =>
  (report === 'cardBonus' && !isCardBonusDue(state)) ||
  (report === 'healthUnlink' && (!isLinkedOnServer(state.health.sources) || isAskingForAccess(state)))

const dueReports = (state: RootState) => ownReports(state).filter((owed) => !isTooEarlyOrLate(state, owed))

export const hasDueReports = (state: RootState) => dueReports(state).length > 0

/** Sends again what the server has not answered. None waits for another. */
export const sendOwed = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(
    dueReports(getState())
      .filter((owed) => !isUnderWay(owed))
      .map(({ report, about = '' }) => dispatch(SENDERS[report](about, getState()))),
  )
