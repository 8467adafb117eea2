import { analytics } from '../../analytics/analytics'
import { Alert } from '../../native/Alert'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { todaysLocationRewards } from '../../store/video/videoRules'
import { addLocationVideoReward, adminClearLocationVideoRewards } from '../../store/video/videoSection'

/** Unlike a real visit it may add a second reward to a day, unless the day's reward is completed. */
export const handleAddLocationReward =
  (typedName: string): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const merchantName = typedName.trim()
    if (!merchantName) return Alert.alert('Error', 'Please enter a merchant name')
    try {
      const date = new Date().toISOString()
      if (todaysLocationRewards(getState().video.locationVideoRewards).some(({ completed }) => completed)) {
        analytics.trackWithProperties('Attempted to add location video when one already exists for today', {
          date,
          merchantName,
        })
        return Alert.alert(
          'Info',
          'A completed location video reward already exists for today. Only one completed reward per day is allowed.',
        )
      }
      analytics.trackWithProperties('Admin: Adding Location Video Reward', { merchantName, source: 'admin_panel' })
      dispatch(addLocationVideoReward({ date, merchantName }))
      return Alert.alert('Success', `Location video reward added for "${merchantName}"`)
    } catch {
      return Alert.alert('Error', 'Failed to add location video reward')
    }
  }

export const handleClearAllRewards = (): AppThunk<Promise<unknown>> => async (dispatch) => {
  const { style } = await Alert.alert(
    'Clear All Rewards',
    'Are you sure you want to clear all location video rewards? This action cannot be undone.',
    [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Clear All', style: 'destructive' },
    ],
  )
  if (style !== 'destructive') return
  try {
    analytics.track('Admin: Cleared All Location Video Rewards')
    dispatch(adminClearLocationVideoRewards())
    return Alert.alert('Success', 'All location video rewards have been cleared.')
  } catch {
    return Alert.alert('Error', 'Failed to clear location video rewards')
  }
}
