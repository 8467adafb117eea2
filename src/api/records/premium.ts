// Stricter than other records: an offer with a missing plan or fee would show a wrong price, so the last one stays.
import * as v from 'valibot'
import { flag, record, required, type Infer, type Schema } from '../fields'

/** May be absent, but must be a string if it is there. */
const wording = v.nullish(required.text, '')

const Icon = record({ icon: wording, icon_2x: wording, icon_3x: wording })

const PremiumFeature = record({ body: required.text, description: wording, image: v.nullish(Icon, {}) })
export type PremiumFeature = Infer<typeof PremiumFeature>

const BundleLineItem = record({ name: wording, amount: wording })
export type BundleLineItem = Infer<typeof BundleLineItem>

const BundleOption = record({
  /** The plan's name, and what tells it from the others. */
  price: required.text,
  period: wording,
  savings: wording,
  badge: v.optional(wording),
  lineItems: v.array(BundleLineItem),
  apr: wording,
  defaultSelected: flag,
})
export type BundleOption = Infer<typeof BundleOption>

const offerFields = {
  name: required.text,
  displayName: required.text,
  bundleDescription: required.text,
  freeTrial: flag,
  introPageIcon: Icon,
  introPageBGWhiteOverride: flag,
  introPageTitle: required.text,
  introPageSubtitle: required.text,
  introPageLineItems: v.array(required.text),
  pricePoint: required.text,
  footer: required.text,
  features: v.array(PremiumFeature),
  bundlePageIcon: Icon,
  bundlePageTitle: required.text,
  bundlePageSubtitle: required.text,
  bundleOptions: v.array(BundleOption),
  socialSecurityPage: flag,
  waitListOnly: v.optional(flag),
  /** "credit" for a credit card, anything else for a debit card. Without it there is no payment page. */
  paymentType: v.optional(required.text),
  supportLink: v.optional(required.text),
}

/** The premium membership as the server describes it. It is not on sale: its pages only measure who wants it. */
export type PremiumOffer = Infer<v.ObjectSchema<typeof offerFields, undefined>>

const optionalFields = Object.fromEntries(Object.entries(offerFields).map(([name, field]) => [name, v.nullish(field)]))

/** Any field may be left out or null. */
export const PremiumOfferAnswer = record(optionalFields) as Schema<{
  [Name in keyof PremiumOffer]?: PremiumOffer[Name] | null
}>
