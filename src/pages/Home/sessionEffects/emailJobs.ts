import { initiateMicroblink } from '../../../native/Microblink'
import { awaitRead } from '../../../store/awaitRead'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { createEmailJob, getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { isDueForJob } from '../../../store/emailAccounts/emailAccountsRules'
import { forSameUser } from '../../../utils/sameUser'

export const createEmailJobs = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await forSameUser(initiateMicroblink())
  // Home's inbox card reads the same list. The section also knows which jobs have failed since.
  const hasRead = await dispatch(awaitRead(getLinkedEmailAccounts, undefined)).then(
    () => true,
    () => false,
  )
  const due = hasRead ? getState().emailAccounts.linked.filter(isDueForJob) : []
  await Promise.all(
    due.map((inbox) => dispatch(createEmailJob({ emailAccount: inbox, lookbackDays: inbox.lookbackDays }))),
  )
}
