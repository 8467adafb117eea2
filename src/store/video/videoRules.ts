import type { LocationVideoReward } from '../../api/records/stored'
import { DAY } from '../../utils/time'

/** Days since 1970. */
export const utcDayOf = (time = Date.now()) => Math.floor(time / DAY)

/** Location rewards count by the day in UTC, not by the phone's. */
export const todaysLocationRewards = (rewards: LocationVideoReward[]) =>
  rewards.filter(({ date }) => utcDayOf(Date.parse(date)) === utcDayOf())

/** The visit that the next location video is for. */
export const oldestOpenReward = (rewards: LocationVideoReward[]): LocationVideoReward | undefined =>
  rewards.filter(({ completed }) => !completed).sort((a, b) => Date.parse(a.date) - Date.parse(b.date))[0]
