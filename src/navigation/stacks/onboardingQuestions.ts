import { getDefaultHeader } from '../headers/defaultHeader'
import { page } from '../page'
import { each, type RouteTable } from '../routeTable'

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

const choiceQuestion = page(() => import('../../pages/Onboarding/ChoiceQuestion'), 'ChoiceQuestion')

const questions: RouteTable<QuestionRoutes> = {
  OnboardingZipCode: { screen: page(() => import('../../pages/Onboarding/OnboardingZipCode'), 'OnboardingZipCode') },
  OnboardingDOB: { screen: page(() => import('../../pages/Onboarding/OnboardingDOB'), 'OnboardingDOB') },
  OnboardingGender: { screen: choiceQuestion },
  OnboardingEthnicity: {
    screen: page(() => import('../../pages/Onboarding/OnboardingEthnicity'), 'OnboardingEthnicity'),
  },
  OnboardingPeopleHousehold: { screen: choiceQuestion },
  OnboardingChildren: { screen: page(() => import('../../pages/Onboarding/ChildrenSteps'), 'OnboardingChildren') },
  OnboardingChildGender: {
    screen: page(() => import('../../pages/Onboarding/ChildrenSteps'), 'OnboardingChildGender'),
  },
  OnboardingChildAge: { screen: page(() => import('../../pages/Onboarding/ChildrenSteps'), 'OnboardingChildAge') },
  OnboardingChildrenHousehold: { screen: choiceQuestion },
  OnboardingCar: { screen: choiceQuestion },
  OnboardingIncome: { screen: choiceQuestion },
  OnboardingCreditScore: { screen: choiceQuestion },
  OnboardingAttribution: {
    screen: page(() => import('../../pages/Onboarding/OnboardingAttribution'), 'OnboardingAttribution'),
  },
  GamingOnboardingGeneral: {
    screen: page(() => import('../../pages/Onboarding/GamingOnboardingGeneral'), 'GamingOnboardingGeneral'),
  },
  GamingOnboardingGameTypes: {
    screen: page(() => import('../../pages/Onboarding/GamingOnboardingGameTypes'), 'GamingOnboardingGameTypes'),
  },
}

export const questionRoutes = each(questions, { options: getDefaultHeader })

declare global {
  namespace ReactNavigation {
    interface RootParamList extends QuestionRoutes {}
  }
}
