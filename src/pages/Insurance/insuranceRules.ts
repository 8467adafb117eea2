import type { InsuranceOffer, InsurancePolicySummary } from '../../api/records/insurance'
import { SECOND } from '../../utils/time'

const inWholeDollars = (cents: number) => Math.trunc(cents / 100)

const capitalised = (word: string) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()

export function describeAutoPolicy(summary: InsurancePolicySummary | undefined) {
  const policy = summary?.policies?.find(({ policyType }) => policyType === 'PERSONAL_AUTO')
  return {
    autoPolicyProvider: summary?.issuerName ?? '',
    vehicles: policy?.vehicles.map(({ make, model, year }) =>
      [capitalised(make), model, year].filter(Boolean).join(', '),
    ) ?? [''],
    monthlyPremium: inWholeDollars((policy?.premiumCents ?? 0) / (policy?.policyTermMonths || 12)),
  }
}

export function quoteTexts(quote: InsuranceOffer['quoteContent']) {
  const savings = quote?.averageMonthlySavingsCents ?? 0
  return {
    insurer: quote?.issuerName ?? '',
    saving: savings > 0 ? `Save $${inWholeDollars(savings)}/mo` : '',
    price: `$${inWholeDollars(quote?.quoteMonthlyCents ?? 0)}/mo`,
  }
}

/** The range that analytics gets for the duration of an offers fetch. */
export function timeTaken(ms: number) {
  if (ms <= 5 * SECOND) return '0-5 sec'
  if (ms <= 10 * SECOND) return '5-10 sec'
  return ms <= 30 * SECOND ? '10-30 sec' : '> 30 sec'
}
