import type { PayloadAction, Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { getBundleForUser } from '../bundleFakeDoor/bundleFakeDoorOperations'
import { createSection } from '../createSection'
import { setCurrentStep } from './onboardingOperations'
import type { OnboardingStep, OnboardingUserData } from './onboardingSteps'

export type OnboardingState = {
  currentStep: OnboardingStep
  /** The steps visited, oldest first. Ends with the current one, and has no consecutive duplicates. */
  navigationHistory: OnboardingStep[]
  userData: OnboardingUserData
  /** The short onboarding of a user who signed up on the web site. */
  isWebToApp: boolean
}

const initialState: OnboardingState = {
  currentStep: 'OnboardingNameEmail',
  navigationHistory: ['OnboardingNameEmail'],
  userData: {
    fromGaming: false,
    locationSkip: false,
    children: null,
    isAndroidDataUsageAccessExperimentEnabled: false,
    isPlaytimeDailyExperimentEnabled: false,
    initialDataOptIn: false,
    androidDataOptIn: false,
    showPremiumPaymentPage: false,
  },
  isWebToApp: false,
}

const section = createSection({
  name: 'onboarding',
  initialState,
  reducers: {
    resetOnboarding: () => initialState,
    startWebToAppOnboarding: (): OnboardingState => ({
      ...initialState,
      currentStep: 'OnboardingPushNotification',
      navigationHistory: ['OnboardingPushNotification'],
      isWebToApp: true,
    }),
    goBack(state) {
      const history = state.navigationHistory
      if (history.length > 1) history.pop()
      state.currentStep = history[history.length - 1]
    },
    updateOnboardingData({ userData }, { payload }: PayloadAction<Partial<OnboardingUserData>>) {
      Object.assign(userData, payload)
    },
  },
  extraReducers(builder) {
    builder.addCase(setCurrentStep, (state, { payload: step }) => {
      if (step !== state.currentStep) state.navigationHistory.push(step)
      state.currentStep = step
    })
    builder.addCase(getBundleForUser.fulfilled, ({ userData }, { payload }) => {
      if (payload.paymentType) userData.showPremiumPaymentPage = true
    })
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const { resetOnboarding, startWebToAppOnboarding, goBack, updateOnboardingData } = section.actions

export const onboardingReducer: Reducer<OnboardingState> = section.reducer
