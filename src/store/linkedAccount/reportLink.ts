import { apiClient, type Options } from '../../api/apiClient'
import { AccountLinkAnswer } from '../../api/records/receipts'
import { createAppAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import {
  markAmazonRetailerLinkedForDataLinkChecklist,
  markWalmartRetailerLinkedForDataLinkChecklist,
} from '../dataLinkChecklist/dataLinkChecklistOperations'
import { untilAnswered } from '../owed/untilAnswered'
import { markWeeklyErrorEarning } from '../retailerErrorExperiment/retailerErrorExperimentOperations'
import { sendOnce } from '../sendOnce'
import { fetchLinkBonuses } from './linkedAccountOperations'
import type { RetailerLinkStatus } from './linkedRetailer'

const postLink = <Answer>(retailer: string, options?: Options<Answer>) =>
  apiClient.post('/receipts/accountLink', { result: 'Success', retailerName: retailer }, options)

const findPaidLink = (retailer: string) => async () => ((await fetchLinkBonuses()).includes(retailer) ? {} : undefined)

/** The server pays the bonus at the first report of a retailer, and lists the retailers that it was paid for. */
export const reportAccountLink = (retailer: string, options?: { ifOpen: string; findAfterRefusal: boolean }) =>
  sendOnce<{ reward?: number }>({
    send: async () => (await postLink(retailer, { schema: AccountLinkAnswer })).data,
    find: findPaidLink(retailer),
    ...options,
  })

/** Tells the server of a link made through Rover. The first one of a retailer pays its bonus. */
export const reportRoverLink = createAppAsyncThunk(
  'reportRoverLink',
  async (retailer: string, { dispatch }) => {
    const call = { send: () => postLink(retailer), find: findPaidLink(retailer) }
    await dispatch(untilAnswered<unknown>({ report: 'roverLink', about: retailer }, call))
  },
  { changesBalance: 'atEnd' },
)

/** What a new link counts towards, whichever partner made it: the checklist, and the week's reward for a repair. */
export const creditLink =
  (retailer: string, previousStatus?: RetailerLinkStatus): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (retailer === 'amazon') void dispatch(markAmazonRetailerLinkedForDataLinkChecklist())
    if (retailer === 'walmart') void dispatch(markWalmartRetailerLinkedForDataLinkChecklist())
    if (previousStatus === 'ERROR') await dispatch(markWeeklyErrorEarning({ retailerId: retailer }))
  }
