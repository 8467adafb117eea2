import { flag, listIfSent, named, record, text, type Infer } from '../fields'

/** A kind of savings offer that the server has chosen for this user. */
const SavingsFeature = record({
  category: named<'BankFee' | 'LifeInsurance' | 'AutoLoan' | 'AutoInsurance' | 'PersonalLoan'>(),
})
export type SavingsFeature = Infer<typeof SavingsFeature>

export const FeaturesAnswer = record({ personalizedItems: listIfSent(SavingsFeature), hasPersonalizedItems: flag })

export const FeatureSurveyAnswer = record({ availableFeatureSurveyId: text })

export type FeatureInteraction =
  'FEATURE_FORM_SURVEY_COMPLETED' | 'FEATURE_FORM_NOT_YET' | 'FEATURE_FORM_NOT_INTERESTED'
