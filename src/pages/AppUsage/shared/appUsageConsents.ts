import type { PolicyType } from '../../../api/records/consents'
import { BUSINESSES, type Link, type Prose } from '../../DataDividends/shared/prose'

export const PLAYTIME = 'app_usage_data_playtime_rewards' satisfies PolicyType
export const RESEARCH = 'app_usage_data_research_personalized_ads' satisfies PolicyType

export const PLAYTIME_POINTS = { amount: '1,000s of pts' }
export const WEEKLY_POINTS = { amount: '5 pts/week' }

/** The first mention of the businesses is a link on one page and plain text on the other. */
export const appUsageAgreement = (firstMention: Link | string): Prose => [
  'You agree to the collection and use of app usage data (including, but not limited to, gaming, music, entertainment and social media apps), including for research, personalized advertising, and measurement and analytics purposes. This data may also be shared with ',
  firstMention,
  " if you participate in Data Dividends. You may opt out of Zuvi's sharing of app usage data to ",
  BUSINESSES,
  ' at any time.',
]
