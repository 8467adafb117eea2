import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { messageOf } from '../api/ApiError'
import { Radar, type RadarLocationEvent } from '../native/Radar'
import { withLocation } from '../store/location/locationTracking'
import type { Persistor } from '../store/persistence'
import type { AppStore } from '../store/store'
import { utcDayOf } from '../store/video/videoRules'
import { addLocationVideoReward } from '../store/video/videoSection'

const REWARDED_CATEGORIES = ['food-beverage', 'shopping-retail']

export function listenForVisits(store: AppStore, { bootstrapped }: Persistor) {
  Radar.onLocation((event) =>
    guarded('handleLocationEvent', async () => {
      const date = new Date().toISOString()
      // A visit can launch the process. If recorded immediately, it would be overwritten by the persisted state.
      await bootstrapped
      // The SDK may still report a visit after the consent was withdrawn, or the user has left.
      await store.dispatch(withLocation('visits', () => handleLocationEvent(store, date, event)))
    }),
  )
  Radar.onError((err) => analytics.trackWithProperties('Radar Error Handler', { err }))
}

/** The first visit of a UTC day to a place that sells food or goods earns a video reward. */
function handleLocationEvent({ dispatch, getState }: AppStore, date: string, event?: RadarLocationEvent) {
  try {
    const day = utcDayOf(Date.parse(date))
    const hasRewardThatDay = getState().video.locationVideoRewards.some(
      (reward) => utcDayOf(Date.parse(reward.date)) === day,
    )
    const merchantName = event?.user?.place?.name
    const placeCategories = event?.user?.place?.categories ?? []
    const qualifies = placeCategories.some((category) => REWARDED_CATEGORIES.includes(category))
    if (hasRewardThatDay || !merchantName || !qualifies) return

    analytics.trackWithProperties('Adding Location Video Reward', { merchantName, placeCategories })
    dispatch(addLocationVideoReward({ date, merchantName }))
  } catch (failure) {
    const stack = failure instanceof Error ? failure.stack : undefined
    analytics.trackWithProperties('Radar Location Handler Error', { error: messageOf(failure), stack })
  }
}
