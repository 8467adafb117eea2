import { PLAYTIME_POINTS, WEEKLY_POINTS } from '../AppUsage/shared/appUsageConsents'
import { BUSINESSES, PRIVACY_POLICY, type Prose } from '../DataDividends/shared/prose'
import type { Question } from './components/useConfirmation'

const PURPOSES = ', including for research, tailored advertising and analytics purposes, in accordance with our '

export const DIVIDENDS_AGREEMENT: Prose = [
  'You agree to the collection and use of data you share with Zuvi, which will be shared with ',
  BUSINESSES,
  ', in accordance with our ',
  PRIVACY_POLICY,
  ' for the use cases above.',
]

export const SENSITIVE_AGREEMENT: Prose = [
  'You agree to the collection and use of sensitive data, which will be shared with ',
  BUSINESSES,
  PURPOSES,
  { ...PRIVACY_POLICY, label: 'Privacy Policy.' },
]

export const HEALTH_AGREEMENT: Prose = [
  'You agree to the collection and use of sensitive consumer health data (including, but not limited to, health conditions, prescription medication and health habits) which will be shared in aggregated format with ',
  BUSINESSES,
  PURPOSES,
  PRIVACY_POLICY,
  ' . You may opt out of the future use or sharing of this data at any time.',
]

export const TRACKING_NOTICE =
  'To opt out of the software development kits (SDKs) and other tracking technologies in the Zuvi mobile apps, you have to delete your Zuvi account. Our rewards program relies on an exchange of information that these technologies make possible, so we cannot provide the service without them. To opt out of sales of your data and of targeted advertising, use the Delete My Account button below.'

export const TURN_OFF_DIVIDENDS: Question = {
  title: 'Are you sure you want to turn off Data Dividends?',
  message: "You won't earn data dividends and can't get paid for receipts without at least Market Research turned on.",
  answers: [
    { title: 'No - Keep Earning More', isPrimary: true },
    { title: 'Turn Off', confirms: true },
  ],
}

export const TURN_ON_DIVIDENDS: Question = {
  title: 'Turn on Data Dividends to earn Health Rewards',
  message: 'Data Dividends, getting paid for your data, need to be turned on to get Health Rewards.',
  answers: [
    { title: 'Turn On Data Dividends', isPrimary: true, confirms: true },
    { title: "I Don't Want to Earn More" },
  ],
}

export const unlinkQuestion = (platform: string): Question => ({
  title: `Are you sure you want to turn off ${platform} rewards?`,
  message: `You'll stop earning weekly rewards for sharing ${platform} data.`,
  answers: [
    { title: 'No - Keep Earning Rewards', isPrimary: true },
    { title: "Turn Off - I Don't Want to Earn More", confirms: true },
  ],
})

const appUsageQuestion = (subject: string, ...loss: Exclude<Prose, string>): Question => ({
  title: `Are you sure you want to turn off ${subject}?`,
  message: ["You'll stop earning ", ...loss],
  answers: [
    { title: 'Yes - Turn Off App Usage Data', confirms: true },
    { title: 'No - Keep App Usage Data Enabled', isPrimary: true },
  ],
})

export const APP_USAGE_QUESTIONS = {
  playtimeTracking: appUsageQuestion('Playtime Tracking', PLAYTIME_POINTS, ' for your playtime in games.'),
  researchPersonalizedAds: appUsageQuestion(
    'App Usage Data Dividends',
    WEEKLY_POINTS,
    ' for App Usage Data Dividends.',
  ),
  appUsageData: appUsageQuestion(
    'App Usage Data',
    PLAYTIME_POINTS,
    ' for your playtime in games, and ',
    WEEKLY_POINTS,
    ' for App Usage Data Dividends. No new App Usage Data will be tracked.',
  ),
}
