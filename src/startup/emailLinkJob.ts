import { analytics } from '../analytics/analytics'
import { describeFailure } from '../api/ApiError'
import type { EmailAccount } from '../api/records/links'
import { initiateMicroblink } from '../native/Microblink'
import { createEmailJob, getLinkedEmailAccounts } from '../store/emailAccounts/emailAccountsOperations'
import { isDueForJob } from '../store/emailAccounts/emailAccountsRules'
import { fresh } from '../store/freshFetch'
import type { AppStore } from '../store/store'
import { sameUser } from '../utils/sameUser'

/** Starts a scrape job for each inbox that is linked on this phone and that the server wants one for. */
export async function startBackgroungEmailLinkJob(store: AppStore) {
  const same = sameUser()
  analytics.track('[Background] Start Email Link Job')
  try {
    await initiateMicroblink()
  } catch (failure) {
    const error = JSON.stringify(describeFailure(failure))
    if (same()) analytics.trackWithProperties('[Background] Email Link Job Microblink Initialization Error', { error })
    return
  }
  if (!same()) return

  const { linked } = await store.dispatch(fresh(getLinkedEmailAccounts())).unwrap()
  await Promise.all(linked.filter(isDueForJob).map((inbox) => createJob(store, inbox)))
}

async function createJob({ dispatch }: AppStore, inbox: EmailAccount) {
  const wasCreated = await dispatch(createEmailJob({ emailAccount: inbox, lookbackDays: inbox.lookbackDays })).unwrap()
  analytics.trackWithProperties(
    wasCreated ? '[Background] Email Link Job Created' : '[Background] Email Link Job Creation Error',
    { emailAccount: inbox.email, emailLinkId: inbox.id },
  )
}
