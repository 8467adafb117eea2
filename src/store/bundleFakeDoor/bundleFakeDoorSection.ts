import type { Reducer } from '@reduxjs/toolkit'
import type { PremiumOffer } from '../../api/records/premium'
import { createSection } from '../createSection'
import { getBundleForUser } from './bundleFakeDoorOperations'

export type BundleFakeDoorState = PremiumOffer

const NO_ICON = { icon: '', icon_2x: '', icon_3x: '' }

const initialState: BundleFakeDoorState = {
  name: '',
  displayName: '',
  bundleDescription: '',
  freeTrial: false,
  introPageIcon: NO_ICON,
  introPageBGWhiteOverride: false,
  introPageTitle: '',
  introPageSubtitle: '',
  introPageLineItems: [],
  pricePoint: '',
  footer: '',
  features: [],
  bundlePageIcon: NO_ICON,
  bundlePageTitle: '',
  bundlePageSubtitle: '',
  bundleOptions: [],
  socialSecurityPage: false,
}

const section = createSection({
  name: 'bundleFakeDoor',
  initialState,
  reducers: {},
  extraReducers(builder) {
    // A field that is left out keeps its value; one that is sent as null is emptied.
    builder.addCase(getBundleForUser.fulfilled, (state, { payload }) => {
      for (const field of Object.keys(payload) as (keyof PremiumOffer)[]) {
        Object.assign(state, { [field]: payload[field] ?? initialState[field] })
      }
    })
  },
})

export const bundleFakeDoorReducer: Reducer<BundleFakeDoorState> = section.reducer
