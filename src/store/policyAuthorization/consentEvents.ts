import { analytics } from '../../analytics/analytics'
import type { PolicyAuth, PolicyType } from '../../api/records/consents'

const EVENTS: Record<PolicyType, string> = {
  personalized_ads: 'Data Personalized Ads',
  anonymous_research: 'Data Anonymous Research',
  sensitive_race_data: 'Data Sensitive Race Data',
  precise_geo_data: 'Data Precise Geo Data',
  health_self_reported: 'Health Self Reported',
  health_observed: 'Health Observed',
  app_usage_data_playtime_rewards: '[AndroidAppDataUsageOptIn] - Playtime Rewards',
  app_usage_data_research_personalized_ads: '[AndroidAppDataUsageOptIn] - Research And Personalized Ads',
}

export const actionOf = (authorized: boolean) => (authorized ? 'optIn' : 'optOut')

/** `source` names the place where the user decided. */
export function trackConsent({ policyName, authorized }: PolicyAuth, source: string | undefined, more?: object) {
  analytics.trackWithProperties(EVENTS[policyName], { source, action: actionOf(authorized), ...more })
}
