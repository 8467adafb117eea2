/** A kind of savings offer that the server has chosen for this user. */
export type SavingsFeature = { category: 'BankFee' | 'LifeInsurance' | 'AutoLoan' | 'AutoInsurance' | 'PersonalLoan' }

export type FeatureInteraction =
  'FEATURE_FORM_SURVEY_COMPLETED' | 'FEATURE_FORM_NOT_YET' | 'FEATURE_FORM_NOT_INTERESTED'
