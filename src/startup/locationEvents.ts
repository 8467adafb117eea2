import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { messageOf } from '../api/ApiError'
import { Radar, type RadarLocationEvent } from '../native/Radar'
import type { Persistor } from '../store/persistence'
import { mayUseLocation } from '../store/location/locationTracking'
import type { AppStore } from '../store/store'
import { addLocationVideoReward } from '../store/video/videoSection'

const REWARDED_CATEGORIES = ['food-beverage', 'shopping-retail']

export function listenForVisits(store: AppStore, { bootstrapped }: Persistor) {
  Radar.onLocation((event) =>
    guarded('handleLocationEvent', async () => {
      // A visit can launch the process. If recorded immediately, it would be overwritten by the persisted state.
      await bootstrapped
      // The SDK may still report a visit after the consent was withdrawn, or the user has left.
      if (await store.dispatch(mayUseLocation('visits'))) handleLocationEvent(store, event)
    }),
  )
  Radar.onError((err) => analytics.trackWithProperties('Radar Error Handler', { err }))
}

const utcDay = (time: string) => new Date(time).toJSON()?.slice(0, 10)

/** The first visit of a UTC day to a place that sells food or goods earns a video reward. */
function handleLocationEvent({ dispatch, getState }: AppStore, event?: RadarLocationEvent) {
  try {
    const now = new Date().toISOString()
    const hasRewardToday = getState().video.locationVideoRewards.some(({ date }) => utcDay(date) === utcDay(now))
    const merchantName = event?.user?.place?.name
    const placeCategories = event?.user?.place?.categories ?? []
    const qualifies = placeCategories.some((category) => REWARDED_CATEGORIES.includes(category))
    if (hasRewardToday || !merchantName || !qualifies) return

    analytics.trackWithProperties('Adding Location Video Reward', { merchantName, placeCategories })
    dispatch(addLocationVideoReward({ date: now, merchantName }))
  } catch (failure) {
    const stack = failure instanceof Error ? failure.stack : undefined
    analytics.trackWithProperties('Radar Location Handler Error', { error: messageOf(failure), stack })
  }
}
