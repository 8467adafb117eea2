/** `isLinked`: through the insurer's login, not entered by hand. */
export type InsuranceAccount = { isLinked: boolean }

/** An ad or a quote. */
export type InsuranceOffer = {
  adContent?: { clickUrl: string; advertiserName: string }
  quoteContent?: { clickUrl: string; issuerName: string; averageMonthlySavingsCents: number; quoteMonthlyCents: number }
}

export type InsurancePolicy = {
  policyType: string
  vehicles: { make: string; model: string; year: number }[]
  /** For the whole term. */
  premiumCents?: number
  policyTermMonths?: number
}

export type InsurancePolicySummary = { issuerName?: string; policies?: InsurancePolicy[] }
