import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type OnboardingState = Record<string, never>

const initialState: OnboardingState = {}

const section = createSlice({ name: 'onboarding', initialState, reducers: {} })

export const onboardingReducer: Reducer<OnboardingState> = section.reducer
