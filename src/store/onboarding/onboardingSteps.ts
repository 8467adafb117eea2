import { getPlatformAPILevel } from '../../native/permissionChecks'
import type { ExperimentState } from '../experiment/experimentSection'

/** The routes that onboarding records. Explainers and the pages of further children are opened directly. */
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

/** The answers and flags that decide the path. A page saves its own before it asks for the next step. */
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

type OnboardingContext = OnboardingUserData & {
  isWebToApp: boolean
  experimentsV2: ExperimentState['experimentsV2']
}

// Unlike `useExperiment`, onboarding takes a cohort without a name for "control".
const cohortOf = (context: OnboardingContext, experiment: string) =>
  context.experimentsV2[experiment]?.name || 'control'
const isOn = (context: OnboardingContext, experiment: string) => cohortOf(context, experiment) !== 'control'

const dataConsentEntry = (context: OnboardingContext) =>
  context.isAndroidDataUsageAccessExperimentEnabled ? 'OnboardingAndroidDataUsageAccess' : 'DataPersonalizedOptIn'

const paymentOrFinish = (context: OnboardingContext) =>
  context.showPremiumPaymentPage ? 'PremiumPayment' : 'PremiumFinish'

/** Which step follows which. `PremiumFinish` is the end. */
export const ONBOARDING_STEPS: Record<
  Exclude<OnboardingStep, 'PremiumFinish'>,
  (context: OnboardingContext) => OnboardingStep
> = {
  OnboardingNameEmail: () => 'OnboardingWelcomePage',
  OnboardingWelcomePage: () => 'GamingOnboardingGeneral',
  GamingOnboardingGeneral: (context) => (context.fromGaming ? 'GamingOnboardingGameTypes' : 'OnboardingZipCode'),
  GamingOnboardingGameTypes: () => 'OnboardingZipCode',

  OnboardingZipCode: () => 'OnboardingDOB',
  OnboardingDOB: () => 'OnboardingGender',
  OnboardingGender: (context) => (context.fromGaming ? 'OnboardingAttribution' : 'OnboardingEthnicity'),
  OnboardingEthnicity: () => 'OnboardingPeopleHousehold',
  OnboardingPeopleHousehold: () => 'OnboardingChildren',
  OnboardingChildren: (context) => (context.children ? 'OnboardingChildGender' : 'OnboardingCar'),
  OnboardingChildGender: () => 'OnboardingChildrenHousehold',
  OnboardingChildrenHousehold: () => 'OnboardingCar',
  OnboardingCar: () => 'OnboardingIncome',
  OnboardingIncome: () => 'OnboardingCreditScore',
  OnboardingCreditScore: () => 'OnboardingAttribution',
  OnboardingAttribution(context) {
    if (context.fromGaming) return 'OnboardingPushNotification'
    return cohortOf(context, 'EMAIL_ONBOARDING') === 'EMAIL_ONLY' ? 'OnboardingLinkEmail' : 'OnboardingLinkCards'
  },

  OnboardingLinkCards: (context) =>
    cohortOf(context, 'EMAIL_ONBOARDING') === 'EMAIL_AND_PLAID' ? 'OnboardingLinkEmail' : 'OnboardingPushNotification',
  OnboardingLinkEmail: () => 'OnboardingPushNotification',
  OnboardingPushNotification: (context) =>
    isOn(context, 'SMS_MARKETING_ONBOARDING') && !context.isWebToApp
      ? 'OnboardingSmsMarketing'
      : 'LocationRewardsStart',
  OnboardingSmsMarketing: () => 'LocationRewardsStart',

  LocationRewardsStart: (context) => (context.locationSkip ? dataConsentEntry(context) : 'LocationRewardsHowItWorks'),
  LocationRewardsHowItWorks: () => 'LocationRewardsStep1',
  LocationRewardsStep1(context) {
    if (context.locationSkip) return dataConsentEntry(context)
    return getPlatformAPILevel() === 'ios13' ? 'LocationRewardsStep2' : 'LocationRewardsStep3'
  },
  LocationRewardsStep2: () => 'LocationRewardsStep3',
  LocationRewardsStep3: () => 'LocationRewardsStep4',
  LocationRewardsStep4: () => 'LocationRewardsStep5',
  LocationRewardsStep5: dataConsentEntry,

  OnboardingAndroidDataUsageAccess: (context) =>
    context.androidDataOptIn ? 'OnboardingAndroidDataUsageAccessInstructions' : 'DataPersonalizedOptIn',
  OnboardingAndroidDataUsageAccessInstructions: (context) =>
    context.isPlaytimeDailyExperimentEnabled
      ? 'OnboardingAndroidDataUsageAccessSuccessClaim'
      : 'OnboardingAndroidDataUsageAccessSuccess',
  OnboardingAndroidDataUsageAccessSuccess: () => 'DataPersonalizedOptIn',
  OnboardingAndroidDataUsageAccessSuccessClaim: () => 'DataPersonalizedOptIn',
  DataPersonalizedOptIn: (context) => (context.initialDataOptIn ? 'DataOptInFinish' : 'DataAnonymizedOptIn'),
  DataAnonymizedOptIn: () => 'DataOptInFinish',
  DataOptInFinish: () => 'PremiumIntro',

  PremiumIntro: () => 'PremiumHowItWorks',
  PremiumHowItWorks: (context) =>
    isOn(context, 'PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025') ? 'PremiumPriceSlider' : paymentOrFinish(context),
  PremiumPriceSlider: paymentOrFinish,
  PremiumPayment: () => 'PremiumFinish',
}
