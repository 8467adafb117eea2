import type { UserUpdate } from '../../api/records/user'

export type Choice = { label: string; value: string }

export type Question = {
  title: string
  field: keyof UserUpdate
  event: string
  progress: number
  /** What differs on the short path of somebody who came for the games. */
  forGamers?: { progress: number; event?: string }
}

export const asTheyRead = (...labels: string[]): Choice[] => labels.map((label) => ({ label, value: label }))

export const GENDERS: Choice[] = [
  { label: 'Female', value: 'FEMALE' },
  { label: 'Male', value: 'MALE' },
  { label: 'Other', value: 'OTHER' },
]

export const CHILD_COUNTS: Choice[] = [
  { label: 'None', value: '0' },
  { label: 'None yet, but expecting', value: 'expecting' },
  ...asTheyRead('1', '2', '3', '4', '5+'),
]

/** The questions with one answer out of a list, by route. */
export const CHOICE_QUESTIONS: Record<string, Question & { choices: Choice[] }> = {
  OnboardingGender: {
    title: "What's your gender?",
    field: 'gender',
    choices: GENDERS,
    event: '[Onboarding] Submit Gender',
    progress: 0.5,
    forGamers: { progress: 0.7, event: 'Navigate to OnboardingAttribution' },
  },
  OnboardingPeopleHousehold: {
    title: 'Who lives in your household?',
    field: 'household',
    choices: asTheyRead(
      'Just me',
      'My partner and I',
      'My kid(s) and I',
      'My partner, kid(s) and I',
      'My roommate(s) and I',
      'Other',
    ),
    event: '[Onboarding] Submit People Household',
    progress: 0.55,
  },
  OnboardingChildrenHousehold: {
    title: 'How many kids live in your household?',
    field: 'childrenHousehold',
    choices: CHILD_COUNTS,
    event: '[Onboarding] Submit Children Household',
    progress: 0.65,
  },
  OnboardingCar: {
    title: 'Do you have a car?',
    field: 'hasCar',
    choices: [...asTheyRead('Yes', 'No'), { label: 'No, but planning to buy soon', value: 'planning' }],
    event: '[Onboarding] Submit Car',
    progress: 0.7,
  },
  OnboardingIncome: {
    title: 'What is your annual household income?',
    field: 'householdIncome',
    choices: asTheyRead(
      'Less than $10,000',
      '$10,000 - 19,999',
      '$20,000 - 29,999',
      '$30,000 - 39,999',
      '$40,000 - 49,999',
      '$50,000 - 59,999',
      '$60,000 - 69,999',
      '$70,000 - 79,999',
      '$80,000 - 89,999',
      '$90,000 - 99,999',
      '$100,000 - 124,999',
      '$125,000 - 149,999',
      '$150,000 - 174,999',
      '$175,000 - 199,999',
      '$200,000 or more',
    ),
    event: '[Onboarding] Submit Income',
    progress: 0.75,
  },
  OnboardingCreditScore: {
    title: "How's your credit score?",
    field: 'creditScore',
    choices: [
      { label: 'Excellent (740 - 850)', value: '740 - 850' },
      { label: 'Good (670 - 739)', value: '670 - 739' },
      { label: 'Fair (580 - 669)', value: '580 - 669' },
      { label: 'Okay (510 - 579)', value: '510 - 579' },
      { label: 'Poor (<510)', value: '300 - 509' },
      { label: "I don't have a credit score", value: 'noscore' },
    ],
    event: '[Onboarding] Submit Credit Score',
    progress: 0.8,
  },
}
