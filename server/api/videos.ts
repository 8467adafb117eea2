import type { VideoStreakAnswer } from '../../src/api/records/videos'
import { dataOf, daysAgo } from '../accounts'
import type { Routes } from '../routes'

export const videoStreakOf = dataOf((): Required<VideoStreakAnswer> => ({
  dailyStreak: 0,
  day: 0,
  activeToday: false,
  forecast: [0, 5, 10, 15, 20, 25, 50],
  totalEarnings: 0,
  expiresAt: daysAgo(-1),
  todayVideos: [],
}))

export const videosRoutes: Routes = {
  signedIn: { 'GET /video/streak': ({ account }) => videoStreakOf(account) },
}
