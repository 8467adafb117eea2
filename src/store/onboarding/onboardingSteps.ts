import { getPlatformAPILevel } from '../../native/permissionChecks'
import type { ExperimentState } from '../experiment/experimentSection'

/** The routes that the walk records. Explainers and the pages of further children are opened directly. */
export type OnboardingStep =
  | 'OnboardingNameEmail'
  | 'OnboardingWelcomePage'
  | 'GamingOnboardingGeneral'
  | 'GamingOnboardingGameTypes'
  | 'OnboardingZipCode'
  | 'OnboardingDOB'
  | 'OnboardingGender'
  | 'OnboardingEthnicity'
  | 'OnboardingPeopleHousehold'
  | 'OnboardingChildren'
  | 'OnboardingChildGender'
  | 'OnboardingChildrenHousehold'
  | 'OnboardingCar'
  | 'OnboardingIncome'
  | 'OnboardingCreditScore'
  | 'OnboardingAttribution'
  | 'OnboardingLinkCards'
  | 'OnboardingLinkEmail'
  | 'OnboardingPushNotification'
  | 'OnboardingSmsMarketing'
  | 'LocationRewardsStart'
  | 'LocationRewardsHowItWorks'
  | 'LocationRewardsStep1'
  | 'LocationRewardsStep2'
  | 'LocationRewardsStep3'
  | 'LocationRewardsStep4'
  | 'LocationRewardsStep5'
  | 'OnboardingAndroidDataUsageAccess'
  | 'OnboardingAndroidDataUsageAccessInstructions'
  | 'OnboardingAndroidDataUsageAccessSuccess'
  | 'OnboardingAndroidDataUsageAccessSuccessClaim'
  | 'DataPersonalizedOptIn'
  | 'DataAnonymizedOptIn'
  | 'DataOptInFinish'
  | 'PremiumIntro'
  | 'PremiumHowItWorks'
  | 'PremiumPriceSlider'
  | 'PremiumPayment'
  | 'PremiumFinish'

/** The answers and flags that decide the way. A page writes its own before it asks for the next step. */
export type OnboardingUserData = {
  fromGaming: boolean
  locationSkip: boolean
  children: boolean | null
  isAndroidDataUsageAccessExperimentEnabled: boolean
  isPlaytimeDailyExperimentEnabled: boolean
  initialDataOptIn: boolean
  androidDataOptIn: boolean
  showPremiumPaymentPage: boolean
  premiumPrice?: number
}

export type Walk = OnboardingUserData & { isWebToApp: boolean; experimentsV2: ExperimentState['experimentsV2'] }

// Unlike `useExperiment`, the walk takes a cohort without a name for "control".
const cohortOf = (walk: Walk, experiment: string) => walk.experimentsV2[experiment]?.name || 'control'
const isOn = (walk: Walk, experiment: string) => cohortOf(walk, experiment) !== 'control'

const dataConsentEntry = (walk: Walk) =>
  walk.isAndroidDataUsageAccessExperimentEnabled ? 'OnboardingAndroidDataUsageAccess' : 'DataPersonalizedOptIn'

const paymentOrFinish = (walk: Walk) => (walk.showPremiumPaymentPage ? 'PremiumPayment' : 'PremiumFinish')

/** Which step follows which. `PremiumFinish` is the end. */
export const ONBOARDING_STEPS: Record<Exclude<OnboardingStep, 'PremiumFinish'>, (walk: Walk) => OnboardingStep> = {
  OnboardingNameEmail: () => 'OnboardingWelcomePage',
  OnboardingWelcomePage: () => 'GamingOnboardingGeneral',
  GamingOnboardingGeneral: (walk) => (walk.fromGaming ? 'GamingOnboardingGameTypes' : 'OnboardingZipCode'),
  GamingOnboardingGameTypes: () => 'OnboardingZipCode',

  OnboardingZipCode: () => 'OnboardingDOB',
  OnboardingDOB: () => 'OnboardingGender',
  OnboardingGender: (walk) => (walk.fromGaming ? 'OnboardingAttribution' : 'OnboardingEthnicity'),
  OnboardingEthnicity: () => 'OnboardingPeopleHousehold',
  OnboardingPeopleHousehold: () => 'OnboardingChildren',
  OnboardingChildren: (walk) => (walk.children ? 'OnboardingChildGender' : 'OnboardingCar'),
  OnboardingChildGender: () => 'OnboardingChildrenHousehold',
  OnboardingChildrenHousehold: () => 'OnboardingCar',
  OnboardingCar: () => 'OnboardingIncome',
  OnboardingIncome: () => 'OnboardingCreditScore',
  OnboardingCreditScore: () => 'OnboardingAttribution',
  OnboardingAttribution(walk) {
    if (walk.fromGaming) return 'OnboardingPushNotification'
    return cohortOf(walk, 'EMAIL_ONBOARDING') === 'EMAIL_ONLY' ? 'OnboardingLinkEmail' : 'OnboardingLinkCards'
  },

  OnboardingLinkCards: (walk) =>
    cohortOf(walk, 'EMAIL_ONBOARDING') === 'EMAIL_AND_PLAID' ? 'OnboardingLinkEmail' : 'OnboardingPushNotification',
  OnboardingLinkEmail: () => 'OnboardingPushNotification',
  OnboardingPushNotification: (walk) =>
    isOn(walk, 'SMS_MARKETING_ONBOARDING') && !walk.isWebToApp ? 'OnboardingSmsMarketing' : 'LocationRewardsStart',
  OnboardingSmsMarketing: () => 'LocationRewardsStart',

  LocationRewardsStart: (walk) => (walk.locationSkip ? dataConsentEntry(walk) : 'LocationRewardsHowItWorks'),
  LocationRewardsHowItWorks: () => 'LocationRewardsStep1',
  LocationRewardsStep1(walk) {
    if (walk.locationSkip) return dataConsentEntry(walk)
    return getPlatformAPILevel() === 'ios13' ? 'LocationRewardsStep2' : 'LocationRewardsStep3'
  },
  LocationRewardsStep2: () => 'LocationRewardsStep3',
  LocationRewardsStep3: () => 'LocationRewardsStep4',
  LocationRewardsStep4: () => 'LocationRewardsStep5',
  LocationRewardsStep5: dataConsentEntry,

  OnboardingAndroidDataUsageAccess: (walk) =>
    walk.androidDataOptIn ? 'OnboardingAndroidDataUsageAccessInstructions' : 'DataPersonalizedOptIn',
  OnboardingAndroidDataUsageAccessInstructions: (walk) =>
    walk.isPlaytimeDailyExperimentEnabled
      ? 'OnboardingAndroidDataUsageAccessSuccessClaim'
      : 'OnboardingAndroidDataUsageAccessSuccess',
  OnboardingAndroidDataUsageAccessSuccess: () => 'DataPersonalizedOptIn',
  OnboardingAndroidDataUsageAccessSuccessClaim: () => 'DataPersonalizedOptIn',
  DataPersonalizedOptIn: (walk) => (walk.initialDataOptIn ? 'DataOptInFinish' : 'DataAnonymizedOptIn'),
  DataAnonymizedOptIn: () => 'DataOptInFinish',
  DataOptInFinish: () => 'PremiumIntro',

  PremiumIntro: () => 'PremiumHowItWorks',
  PremiumHowItWorks: (walk) =>
    isOn(walk, 'PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025') ? 'PremiumPriceSlider' : paymentOrFinish(walk),
  PremiumPriceSlider: paymentOrFinish,
  PremiumPayment: () => 'PremiumFinish',
}
