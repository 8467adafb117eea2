import type { BankFeeSummary } from '../../src/api/records/bankFees'
import type { CashbackOffers, MerchantOffer, PendingCashback } from '../../src/api/records/cashback'
import type { SavingsFeature } from '../../src/api/records/features'
import type { InsuranceAccount, InsuranceOffer, InsurancePolicySummary } from '../../src/api/records/insurance'
import { dataOf, daysAgo } from '../accounts'
import { refuse, type Routes } from '../routes'

const INTERACTIONS = ['FEATURE_FORM_SURVEY_COMPLETED', 'FEATURE_FORM_NOT_YET', 'FEATURE_FORM_NOT_INTERESTED']

export const cashbackOf = dataOf(({ example }): { pending: PendingCashback[]; merchantOffers: MerchantOffer[] } => ({
  pending:
    example === 'ann' ? [{ id: 1, merchantName: 'Trail Supply', amount: 6400, date: daysAgo(5), points: 1280 }] : [],
  merchantOffers: [],
}))

export const bankFeesOf = dataOf((): BankFeeSummary[] => [])

export const insuranceOf = dataOf(() => ({
  /** Latest first. */
  accounts: [] as (InsuranceAccount & { connectionId: string })[],
  offers: [] as InsuranceOffer[],
  policies: { issuerName: '', policies: [] } as InsurancePolicySummary,
}))

export const featuresOf = dataOf(() => ({
  items: [] as SavingsFeature[],
  /** The ids of the feedback forms, and what the user has answered, both by feature name. */
  forms: new Map<string, string>(),
  interactions: new Map<string, string>(),
}))

export const financeRoutes: Routes = {
  signedIn: {
    'GET /cashback/pending': ({ account }) => ({ pendingCashbacks: cashbackOf(account).pending }),
    'GET /cashback/offers': ({ account, origin }): CashbackOffers => ({
      merchantOffers: cashbackOf(account).merchantOffers,
      btn_url: `${origin}/site/cashback`,
      btn_ref: 'zuvi',
      btn_pub_ref: 'app',
      btn_pub_user: String(account.user.id),
      disclaimer: 'Points are confirmed once the return period of the shop has ended.',
    }),

    'GET /bankFee/summary': ({ account }) => bankFeesOf(account),
    'GET /recentBills': () => ({ cableBills: [], telecomBills: [] }),

    'GET /insurance/accounts': ({ account, query }) => ({
      accounts: insuranceOf(account).accounts.filter(({ isLinked }) => isLinked || query.isLinkedOnly !== 'true'),
    }),
    'GET /insurance/offers': ({ account }) => ({ offers: insuranceOf(account).offers }),
    'GET /insurance/policies': ({ account }) => ({ policies: insuranceOf(account).policies }),
    'POST /insurance/connect': ({ account, body: { connectionId, issuerName, isLinked } }) => {
      if (typeof connectionId !== 'string') throw refuse(400, { message: 'The connection is missing' })
      const saved = { connectionId, issuerName, isLinked: isLinked === true }
      insuranceOf(account).accounts.unshift(saved)
      return { account: saved }
    },

    'GET /features': ({ account }) => {
      const { items } = featuresOf(account)
      return { personalizedItems: items, hasPersonalizedItems: items.length > 0 }
    },
    'GET /survey/getSurveyForFeature': ({ account, query }) => ({
      availableFeatureSurveyId: featuresOf(account).forms.get(query.featureName) ?? '',
    }),
    'POST /features/saveUserFeatureInteraction': ({ account, body: { featureName, interaction } }) => {
      if (typeof featureName !== 'string' || !INTERACTIONS.includes(String(interaction))) {
        throw refuse(400, { message: 'This is no answer about a feature' })
      }
      featuresOf(account).interactions.set(featureName, String(interaction))
    },
  },
}
