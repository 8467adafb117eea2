import { getDefaultHeader } from '../headers/defaultHeader'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type QuestionRoutes = {
  OnboardingZipCode: undefined
  OnboardingDOB: undefined
  OnboardingGender: undefined
  OnboardingEthnicity: undefined
  OnboardingPeopleHousehold: undefined
  OnboardingChildren: undefined
  OnboardingChildGender: { childNumber?: number } | undefined
  OnboardingChildAge: { childNumber?: number } | undefined
  OnboardingChildrenHousehold: undefined
  OnboardingCar: undefined
  OnboardingIncome: undefined
  OnboardingCreditScore: undefined
  OnboardingAttribution: undefined
  GamingOnboardingGeneral: undefined
  GamingOnboardingGameTypes: undefined
}

export const questionRoutes: RouteTable<QuestionRoutes> = {
  OnboardingZipCode: { screen: placeholder, options: getDefaultHeader },
  OnboardingDOB: { screen: placeholder, options: getDefaultHeader },
  OnboardingGender: { screen: placeholder, options: getDefaultHeader },
  OnboardingEthnicity: { screen: placeholder },
  OnboardingPeopleHousehold: { screen: placeholder, options: getDefaultHeader },
  OnboardingChildren: { screen: placeholder, options: getDefaultHeader },
  OnboardingChildGender: { screen: placeholder, options: getDefaultHeader },
  OnboardingChildAge: { screen: placeholder, options: getDefaultHeader },
  OnboardingChildrenHousehold: { screen: placeholder, options: getDefaultHeader },
  OnboardingCar: { screen: placeholder, options: getDefaultHeader },
  OnboardingIncome: { screen: placeholder, options: getDefaultHeader },
  OnboardingCreditScore: { screen: placeholder, options: getDefaultHeader },
  OnboardingAttribution: { screen: placeholder, options: getDefaultHeader },
  GamingOnboardingGeneral: { screen: placeholder, options: getDefaultHeader },
  GamingOnboardingGameTypes: { screen: placeholder, options: getDefaultHeader },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends QuestionRoutes {}
  }
}
