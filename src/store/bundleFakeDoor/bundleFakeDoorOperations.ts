import { apiClient } from '../../api/apiClient'
import type { PremiumOffer } from '../../api/records/premium'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

const TEXTS = [
  'displayName',
  'introPageTitle',
  'introPageSubtitle',
  'pricePoint',
  'footer',
  'bundlePageTitle',
  'bundlePageSubtitle',
  'paymentType',
  'supportLink',
] satisfies (keyof PremiumOffer)[]

// Any field may be left out, but what is there must be fit to be drawn.
const NEEDS = [
  ...TEXTS.map((field) => `${field}?:text`),
  'introPageIcon?:record',
  'bundlePageIcon?:record',
  'introPageLineItems?[]:text',
  'features?[].body:text',
  'features?[].image:record',
  'bundleOptions?[].price:text',
  'bundleOptions?[].lineItems[]:record',
]

export const getBundleForUser = createAppAsyncThunk('getBundleForUser', async (_: void, { rejectWithValue }) => {
  try {
    const { data } = await apiClient.get<Partial<PremiumOffer>>('/bundle/fakedoor', { needs: NEEDS })
    return data
  } catch {
    return rejectWithValue('unknown')
  }
})
