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

const textsIn = (path: string, fields: string[]) => fields.map((field) => `${path}.${field}?:text`)
const ADDRESSES = ['icon', 'icon_2x', 'icon_3x']

// Any field may be left out, but what is there must be fit to be drawn.
const NEEDS = [
  ...TEXTS.map((field) => `${field}?:text`),
  ...textsIn('introPageIcon?', ADDRESSES),
  ...textsIn('bundlePageIcon?', ADDRESSES),
  'introPageLineItems?[]:text',
  'features?[].body:text',
  'features?[].description?:text',
  ...textsIn('features?[].image?', ADDRESSES),
  'bundleOptions?[].price:text',
  ...textsIn('bundleOptions?[]', ['period', 'savings', 'badge', 'apr']),
  ...textsIn('bundleOptions?[].lineItems[]', ['name', 'amount']),
]

export const getBundleForUser = createAppAsyncThunk('getBundleForUser', async (_: void, { rejectWithValue }) => {
  try {
    const { data } = await apiClient.get<Partial<PremiumOffer>>('/bundle/fakedoor', { needs: NEEDS })
    return data
  } catch {
    return rejectWithValue('unknown')
  }
})
