import { createAction } from '@reduxjs/toolkit'
import type { AppThunk } from '../createAppAsyncThunk'
import { ONBOARDING_STEPS, type OnboardingStep } from './onboardingSteps'

export const setCurrentStep = createAction<OnboardingStep>('onboarding/setCurrentStep')

/** Records the step after the current one and returns its route. It uses the step history, not the calling page. */
export const goToNextStep = (): AppThunk<OnboardingStep> => (dispatch, getState) => {
  const { onboarding, experiment } = getState()
  const { currentStep, userData, isWebToApp } = onboarding
  if (currentStep === 'PremiumFinish') return currentStep
  const next = ONBOARDING_STEPS[currentStep]({ ...userData, isWebToApp, experimentsV2: experiment.experimentsV2 })
  dispatch(setCurrentStep(next))
  return next
}
