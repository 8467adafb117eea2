import * as v from 'valibot'
import { flag, listOf, maybe, named, points, record, required, someOf, text, type Infer } from '../fields'

export const TodayVideo = record({ date: text, provider: v.fallback(named<'LEVELPLAY' | 'FALLBACK'>(), 'LEVELPLAY') })
export type TodayVideo = Infer<typeof TodayVideo>

const streakFields = {
  /** Days in a row with a counted video. */
  dailyStreak: required.number,
  /** The streak's day number for today; below 1 there is no streak. */
  day: required.number,
  activeToday: required.flag,
  /** The bonus points of `day` and of each day after it. */
  forecast: v.array(points),
  totalEarnings: required.points,
  expiresAt: required.text,
}

export const VideoDailyStreak = record(streakFields)
export type VideoDailyStreak = Infer<typeof VideoDailyStreak>

/** A field that the server leaves out keeps its last value. */
export const VideoStreakAnswer = someOf({ ...streakFields, todayVideos: listOf(TodayVideo) })
export type VideoStreakAnswer = Infer<typeof VideoStreakAnswer>

export const FallbackAnswer = record({ success: flag, points: maybe(required.points) })
export type FallbackAnswer = Infer<typeof FallbackAnswer>
