import { analytics } from '../../../analytics/analytics'
import { LoginFailureType, RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { RETAILER_ORDER } from '../../../utils/retailers/retailers'
import { forSameUser } from '../../../utils/sameUser'
import { createAppAsyncThunk, type AppDispatch } from '../../createAppAsyncThunk'
import { storeCredentials, storedCredentialsOf, type Credentials } from '../credentials'
import type { LinkedRetailers } from '../linkedRetailer'
import { linkExisting } from './loginOperations'

type Account = { retailer: string; userId: number }

/** Logs broken retailers in again from their stored credentials, unless that has failed already. */
export async function autoLinkFailedRetailers(dispatch: AppDispatch, userId: number, retailers: LinkedRetailers) {
  const relogins = RETAILER_ORDER.map(async (retailerKey) => {
    const { status, lastLoginFailureType } = retailers[retailerKey] ?? {}
    if (status !== 'ERROR' || lastLoginFailureType === LoginFailureType.Auto) return
    const creds = await forSameUser(storedCredentialsOf(retailerKey, userId)).catch(() => null)
    if (creds) await dispatch(linkExisting({ userId, retailerKey, creds }))
  })
  await Promise.all(relogins)
}

/** Only stores the credentials. The retailer's status stays. */
export const linkRetailer = createAppAsyncThunk(
  'linkRetailer',
  async (login: Account & Credentials & { source?: RetailerLinkSource }, { rejectWithValue }) => {
    const { retailer, userId, email, password, source = RetailerLinkSource.UNKNOWN } = login
    try {
      await forSameUser(storeCredentials(retailer, userId, { email, password }))
    } catch {
      return rejectWithValue('Link Retailer Error')
    }
    analytics.trackWithProperties('Link Retailer Account Success', { retailer, source })
    return retailer
  },
)

/** Fulfils with whether credentials are stored. The retailer's status stays. */
export const setRetailerLinkStatus = createAppAsyncThunk(
  'setRetailerLinkStatus',
  async ({ retailer, userId }: Account, { rejectWithValue }) => {
    try {
      return { retailer, status: (await storedCredentialsOf(retailer, userId)) !== null }
    } catch {
      return rejectWithValue(`setRetailerLinkStatus error for ${retailer}`)
    }
  },
)
