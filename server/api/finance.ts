import type { BankFeeSummary } from '../../src/api/records/bankFees'
import type { SavingsFeature } from '../../src/api/records/features'
import { dataOf, hasSignedUp, type Account } from '../accounts'
import { refuse, type Routes } from '../routes'
import { exampleBankFees, exampleBills } from './exampleSavings'
import { cardsOf } from './linking'

const CATEGORIES = ['BankFee', 'AutoInsurance', 'LifeInsurance', 'AutoLoan', 'PersonalLoan'] as const

const INTERACTIONS = ['FEATURE_FORM_SURVEY_COMPLETED', 'FEATURE_FORM_NOT_YET', 'FEATURE_FORM_NOT_INTERESTED']

/** Fees and bills are found among the purchases of a linked card. */
const hasStatements = (account: Account) =>
  account.example === 'ann' || (hasSignedUp(account) && cardsOf(account).cards.length > 0)

/** A user who signed up has fees at the example banks that are linked, Ann at all of them. */
export function bankFeesOf(account: Account): BankFeeSummary[] {
  if (!hasStatements(account)) return []
  const banks = cardsOf(account).cards.map((card) => card.institutionName)
  return exampleBankFees().filter((bank) => !hasSignedUp(account) || banks.includes(bank.institutionName))
}

export const featuresOf = dataOf((account) => ({
  items:
    account.example === 'ann' || hasSignedUp(account)
      ? CATEGORIES.map((category): SavingsFeature => ({ category }))
      : [],
  /** The ids of the feedback forms, and what the user has answered, both by feature name. */
  forms: new Map<string, string>(CATEGORIES.map((category) => [category, `${category}-form`])),
  interactions: new Map<string, string>(),
}))

export const financeRoutes: Routes = {
  signedIn: {
    'GET /bankFee/summary': ({ account }) => bankFeesOf(account),
    'GET /recentBills': ({ account }) =>
      hasStatements(account) ? exampleBills() : { cableBills: [], telecomBills: [] },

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
