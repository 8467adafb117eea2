import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { messageOf } from '../../api/ApiError'
import { RecentBillsAnswer } from '../../api/records/bills'
import { FeaturesAnswer, FeatureSurveyAnswer, type FeatureInteraction } from '../../api/records/features'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'

export const fetchFeatures = createCancellableAsyncThunk(
  'fetchFeatures',
  async () => {
    const { data } = await apiClient.get('/features', { schema: FeaturesAnswer })
    return { features: data.personalizedItems, hasPersonalizedItems: data.hasPersonalizedItems }
  },
  { secondsElapsedBetweenRequests: 10 },
)

/** Whether the answer was recorded. Never rejects. */
export async function saveUserFeatureInteraction(featureName: string, interaction: FeatureInteraction) {
  analytics.trackWithProperties('User Savings Feedback Modal Clicked', { featureName, interaction })
  try {
    await apiClient.post('/features/saveUserFeatureInteraction', { featureName, interaction }, { repeatable: true })
    return true
  } catch (failure) {
    analytics.trackWithProperties('User Savings Feedback Interaction Failure', { err: messageOf(failure) })
    return false
  }
}

/** The id of the feature's feedback form; "" when it has none or the call fails. */
export async function getSurveyForFeature(featureName: string) {
  try {
    const { data } = await apiClient.get('/survey/getSurveyForFeature', {
      params: { featureName },
      schema: FeatureSurveyAnswer,
    })
    return data.availableFeatureSurveyId
  } catch (failure) {
    analytics.trackWithProperties('Could not fetch user features', { err: messageOf(failure) })
    return ''
  }
}

export const getRecentBills = createAppAsyncThunk('getRecentBills', async () => {
  const { data } = await apiClient.get('/recentBills', { schema: RecentBillsAnswer })
  return [...data.cableBills, ...data.telecomBills]
})
