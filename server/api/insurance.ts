/*
 * Plays the part of the insurance service: it stores connections to insurers, and offers quotes
 * and policies that depend on them. `insuranceOf` keeps the connections of each account, and
 * connecting adds to them. Quotes appear as soon as there is any connection, while policies need
 * one that is linked.
 */
import type { InsuranceAccount, InsuranceOffer, InsurancePolicySummary } from '../../src/api/records/insurance'
import { pause, SECOND } from '../../src/utils/time'
import { dataOf } from '../accounts'
import { refuse, type Routes } from '../routes'

/**
 * 114,000 cents for 6 months is 19,000 a month. The savings in `QUOTES` are measured against that:
 * 10,650 + 8,350 = 19,000, and Blue Heron at 19,400 saves nothing.
 */
const POLICIES: InsurancePolicySummary = {
  issuerName: 'Harbor Mutual',
  policies: [
    {
      policyType: 'PERSONAL_AUTO',
      vehicles: [
        { make: 'TOYOTA', model: 'Camry', year: 2019 },
        { make: 'honda', model: 'Civic', year: 2014 },
      ],
      premiumCents: 114_000,
      policyTermMonths: 6,
    },
  ],
}

/** Insurer, monthly price and monthly saving in cents. */
const QUOTES = [
  ['Pine Ridge Auto', 10_650, 8350],
  ['Lantern Insurance', 12_345, 6655],
  ['Blue Heron', 19_400, 0],
] as const

/**
 * The search time is part of the account's data, so it can differ between accounts.
 */
export const insuranceOf = dataOf(() => ({
  /** Latest first. */
  accounts: [] as (InsuranceAccount & { connectionId: string })[],
  /** How long the search for quotes takes. */
  searchMs: 3 * SECOND,
}))

export const insuranceRoutes: Routes = {
  signedIn: {
    'GET /insurance/accounts': ({ account, query }) => ({
      accounts: insuranceOf(account).accounts.filter(({ isLinked }) => isLinked || query.isLinkedOnly !== 'true'),
    }),

    'GET /insurance/offers': async ({ account, origin }): Promise<{ offers: InsuranceOffer[] }> => {
      const { accounts, searchMs } = insuranceOf(account)
      const ad = { adContent: { advertiserName: 'Meadow Direct', clickUrl: `${origin}/site/insurance-ad` } }
      // Without a connection there is nothing to compare, so the ad comes back at once, without
      // the wait.
      if (accounts.length === 0) return { offers: [ad] }
      await pause(searchMs)
      const quotes = QUOTES.map(([issuerName, quoteMonthlyCents, averageMonthlySavingsCents], index) => ({
        quoteContent: {
          issuerName,
          quoteMonthlyCents,
          averageMonthlySavingsCents,
          clickUrl: `${origin}/site/insurance-quote/${index + 1}`,
        },
      }))
      return { offers: [...quotes, ad] }
    },

    'GET /insurance/policies': ({ account }) => ({
      policies: insuranceOf(account).accounts.some(({ isLinked }) => isLinked) ? POLICIES : { policies: [] },
    }),

    'POST /insurance/connect': ({ account, body: { connectionId, issuerName, isLinked } }) => {
      if (typeof connectionId !== 'string') throw refuse(400, { message: 'The connection is missing' })
      // Only a real `true` counts as linked; the text 'true' does not.
      const saved = { connectionId, issuerName, isLinked: isLinked === true }
      // Added to the front to keep the latest first. Connecting the same id again adds another
      // entry.
      insuranceOf(account).accounts.unshift(saved)
      return { account: saved }
    },
  },
}
