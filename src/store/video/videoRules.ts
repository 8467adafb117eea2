import { DAY } from '../../utils/time'

/** A store visit that earns a video. `date` identifies it. */
export type LocationVideoReward = { date: string; completed: boolean; merchantName: string }

const utcDayOf = (time: number) => Math.floor(time / DAY)

/** Location rewards count by the day in UTC, not by the phone's. */
export const todaysLocationRewards = (rewards: LocationVideoReward[]) =>
  rewards.filter(({ date }) => utcDayOf(Date.parse(date)) === utcDayOf(Date.now()))

/** The visit that the next location video is for. */
export const oldestOpenReward = (rewards: LocationVideoReward[]): LocationVideoReward | undefined =>
  rewards.filter(({ completed }) => !completed).sort((a, b) => Date.parse(a.date) - Date.parse(b.date))[0]
