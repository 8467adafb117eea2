import type { IconSet } from './pictures'

export type PremiumFeature = { body: string; description: string; image: IconSet }

export type BundleLineItem = { name: string; amount: string }

export type BundleOption = {
  /** The plan's name, and what tells it from the others. */
  price: string
  period: string
  savings: string
  badge?: string
  lineItems: BundleLineItem[]
  apr: string
  defaultSelected: boolean
}

/** The premium membership as the server describes it. It is not on sale: its pages only measure who wants it. */
export type PremiumOffer = {
  name: string
  displayName: string
  bundleDescription: string
  freeTrial: boolean
  introPageIcon: IconSet
  introPageBGWhiteOverride: boolean
  introPageTitle: string
  introPageSubtitle: string
  introPageLineItems: string[]
  pricePoint: string
  footer: string
  features: PremiumFeature[]
  bundlePageIcon: IconSet
  bundlePageTitle: string
  bundlePageSubtitle: string
  bundleOptions: BundleOption[]
  socialSecurityPage: boolean
  waitListOnly?: boolean
  /** "credit" for a credit card, anything else for a debit card. Without it there is no payment page. */
  paymentType?: string
  supportLink?: string
}
