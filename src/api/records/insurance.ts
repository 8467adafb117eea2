import { flag, listIfSent, listOf, listOrEmpty, maybe, number, record, required, text, type Infer } from '../fields'

/** `isLinked`: through the insurer's login, not entered by hand. */
const InsuranceAccount = record({ isLinked: flag, connectionId: maybe(required.text) })
export type InsuranceAccount = Infer<typeof InsuranceAccount>

/** An ad or a quote. */
const InsuranceOffer = record({
  adContent: maybe(record({ clickUrl: text, advertiserName: text })),
  quoteContent: maybe(
    record({ clickUrl: text, issuerName: text, averageMonthlySavingsCents: number, quoteMonthlyCents: number }),
  ),
})
export type InsuranceOffer = Infer<typeof InsuranceOffer>

const InsurancePolicy = record({
  policyType: text,
  vehicles: listOrEmpty(record({ make: text, model: text, year: maybe(required.number) })),
  /** For the whole term. */
  premiumCents: maybe(required.number),
  policyTermMonths: maybe(required.number),
})
export type InsurancePolicy = Infer<typeof InsurancePolicy>

const InsurancePolicySummary = record({ issuerName: maybe(required.text), policies: maybe(listOf(InsurancePolicy)) })
export type InsurancePolicySummary = Infer<typeof InsurancePolicySummary>

export const InsuranceConnectAnswer = record({ account: maybe(InsuranceAccount) })
export const InsuranceAccountsAnswer = record({ accounts: listIfSent(InsuranceAccount) })
export const InsuranceOffersAnswer = record({ offers: listIfSent(InsuranceOffer) })
export const InsurancePoliciesAnswer = record({ policies: maybe(InsurancePolicySummary) })
