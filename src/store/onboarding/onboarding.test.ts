import { expect, test } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import type { OS } from '../../utils/platform'
import { goToNextStep, setCurrentStep } from './onboardingOperations'
import { goBack, resetOnboarding, startWebToAppOnboarding, updateOnboardingData } from './onboardingSection'
import type { OnboardingStep, OnboardingUserData } from './onboardingSteps'

type Case = { who: string; os?: OS; data?: Partial<OnboardingUserData>; cohorts?: Record<string, string>; walk: string }

const ANDROID_USAGE = { isAndroidDataUsageAccessExperimentEnabled: true }

test.each<Case>([
  {
    who: 'somebody who picks nothing special',
    data: { initialDataOptIn: true },
    walk: `OnboardingNameEmail OnboardingWelcomePage GamingOnboardingGeneral OnboardingZipCode OnboardingDOB
      OnboardingGender OnboardingEthnicity OnboardingPeopleHousehold OnboardingChildren OnboardingCar OnboardingIncome
      OnboardingCreditScore OnboardingAttribution OnboardingLinkCards OnboardingPushNotification LocationRewardsStart
      LocationRewardsHowItWorks LocationRewardsStep1 LocationRewardsStep2 LocationRewardsStep3 LocationRewardsStep4
      LocationRewardsStep5 DataPersonalizedOptIn DataOptInFinish PremiumIntro PremiumHowItWorks PremiumFinish`,
  },
  {
    who: 'a gamer',
    data: { fromGaming: true },
    cohorts: { EMAIL_ONBOARDING: 'EMAIL_ONLY' },
    walk: `GamingOnboardingGeneral GamingOnboardingGameTypes OnboardingZipCode OnboardingDOB OnboardingGender
      OnboardingAttribution OnboardingPushNotification`,
  },
  {
    who: 'a parent',
    data: { children: true },
    walk: 'OnboardingChildren OnboardingChildGender OnboardingChildrenHousehold OnboardingCar',
  },
  {
    who: 'the e-mail cohort',
    cohorts: { EMAIL_ONBOARDING: 'EMAIL_ONLY' },
    walk: 'OnboardingAttribution OnboardingLinkEmail OnboardingPushNotification',
  },
  {
    who: 'the e-mail and card cohort',
    cohorts: { EMAIL_ONBOARDING: 'EMAIL_AND_PLAID' },
    walk: 'OnboardingAttribution OnboardingLinkCards OnboardingLinkEmail OnboardingPushNotification',
  },
  {
    who: 'unknown and nameless cohorts',
    cohorts: { EMAIL_ONBOARDING: 'other', SMS_MARKETING_ONBOARDING: '' },
    walk: 'OnboardingAttribution OnboardingLinkCards OnboardingPushNotification LocationRewardsStart',
  },
  {
    who: 'the SMS cohort',
    cohorts: { SMS_MARKETING_ONBOARDING: 'test' },
    walk: 'OnboardingPushNotification OnboardingSmsMarketing LocationRewardsStart',
  },
  {
    who: 'somebody who refuses everything',
    data: { locationSkip: true },
    walk: 'LocationRewardsStart DataPersonalizedOptIn DataAnonymizedOptIn DataOptInFinish',
  },
  {
    who: 'an Android user who cancels the location prompt',
    os: 'android',
    data: { ...ANDROID_USAGE, locationSkip: true },
    walk: 'LocationRewardsStep1 OnboardingAndroidDataUsageAccess DataPersonalizedOptIn',
  },
  {
    who: 'an Android user who shares app usage',
    os: 'android',
    data: { ...ANDROID_USAGE, androidDataOptIn: true },
    walk: `LocationRewardsStep1 LocationRewardsStep3 LocationRewardsStep4 LocationRewardsStep5
      OnboardingAndroidDataUsageAccess OnboardingAndroidDataUsageAccessInstructions
      OnboardingAndroidDataUsageAccessSuccess DataPersonalizedOptIn`,
  },
  {
    who: 'the daily playtime cohort',
    data: { isPlaytimeDailyExperimentEnabled: true },
    walk: 'OnboardingAndroidDataUsageAccessInstructions OnboardingAndroidDataUsageAccessSuccessClaim DataPersonalizedOptIn',
  },
  {
    who: 'an offer with a payment page',
    data: { showPremiumPaymentPage: true },
    walk: 'PremiumHowItWorks PremiumPayment PremiumFinish',
  },
  {
    who: 'the price slider cohort',
    cohorts: { PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025: 'test' },
    walk: 'PremiumHowItWorks PremiumPriceSlider PremiumFinish',
  },
  {
    who: 'the price slider cohort with a payment page',
    data: { showPremiumPaymentPage: true },
    cohorts: { PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025: 'test' },
    walk: 'PremiumHowItWorks PremiumPriceSlider PremiumPayment',
  },
])('the walk of $who', async ({ os, data = {}, cohorts, walk }) => {
  const { dispatch } = await startTestApp({ user: 'cleo', os, experiments: cohorts })
  const [first, ...following] = walk.split(/\s+/) as OnboardingStep[]
  dispatch(updateOnboardingData(data))
  dispatch(setCurrentStep(first))

  expect(following.map(() => dispatch(goToNextStep()))).toEqual(following)
})

test('going back and answering otherwise leads the other way', async () => {
  const { dispatch, state } = await startTestApp()
  dispatch(goBack())
  dispatch(updateOnboardingData({ fromGaming: true }))
  for (let steps = 0; steps < 3; steps++) dispatch(goToNextStep())
  expect(state().onboarding.currentStep).toBe('GamingOnboardingGameTypes')

  dispatch(goBack())
  dispatch(updateOnboardingData({ fromGaming: false }))
  dispatch(goToNextStep())

  expect(state().onboarding.navigationHistory).toEqual([
    'OnboardingNameEmail',
    'OnboardingWelcomePage',
    'GamingOnboardingGeneral',
    'OnboardingZipCode',
  ])
})

test('the last step leads nowhere, and no step is recorded twice in a row', async () => {
  const { dispatch, state } = await startTestApp()
  dispatch(setCurrentStep('PremiumFinish'))
  dispatch(setCurrentStep('PremiumFinish'))

  expect(dispatch(goToNextStep())).toBe('PremiumFinish')
  expect(state().onboarding.navigationHistory).toEqual(['OnboardingNameEmail', 'PremiumFinish'])
})

test('the walk from the web site starts at the push step and passes over the SMS step', async () => {
  const { dispatch, state } = await startTestApp({ user: 'dev', experiments: { SMS_MARKETING_ONBOARDING: 'test' } })
  const initial = state().onboarding
  dispatch(startWebToAppOnboarding())

  expect(dispatch(goToNextStep())).toBe('LocationRewardsStart')
  dispatch(goBack())
  dispatch(goBack())
  expect(state().onboarding.currentStep).toBe('OnboardingPushNotification')

  dispatch(resetOnboarding())
  expect(state().onboarding).toEqual(initial)
})
