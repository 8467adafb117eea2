import { wholePoints } from '../../utils/points'

export type TodayVideo = { date: string; provider: 'LEVELPLAY' | 'FALLBACK' }

export type VideoDailyStreak = {
  /** Days in a row with a counted video. */
  dailyStreak: number
  /** The streak's day number for today; below 1 there is no streak. */
  day: number
  activeToday: boolean
  /** The bonus points of `day` and of each day after it. */
  forecast: number[]
  totalEarnings: number
  expiresAt: string
}

/** The server may leave out any field. */
export type VideoStreakAnswer = Partial<VideoDailyStreak> & { todayVideos?: TodayVideo[] }

/** The fields that the answer really has, so that it can be laid over the last one. */
export function readVideoStreak(answer: VideoStreakAnswer): VideoStreakAnswer {
  const streak: VideoStreakAnswer = Object.fromEntries(Object.entries(answer).filter(([, value]) => value != null))
  if (streak.forecast) streak.forecast = streak.forecast.map(wholePoints)
  if (streak.totalEarnings) streak.totalEarnings = wholePoints(streak.totalEarnings)
  return streak
}
