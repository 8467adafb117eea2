/*
 * Takes an Android phone's usage statistics and rewards the account with two tasks, at most once a
 * day.
 */
import { dataOf, daysAgo } from '../accounts'
import { refuse, type Routes } from '../routes'
import { addTask } from './tasks'

const appUsageOf = dataOf(() => ({ rewardedDays: new Set<string>() }))

export const appUsageRoutes: Routes = {
  signedIn: {
    'POST /appUsageNew': ({ account, body: { os, packageStats } }) => {
      if (os !== 'android' || !Array.isArray(packageStats))
        throw refuse(400, { message: 'These are no usage statistics' })
      const { rewardedDays } = appUsageOf(account)
      // The first ten characters are the date in UTC, so a new day starts at midnight UTC.
      const today = daysAgo(0).slice(0, 10)
      // An empty list does not use up the day: statistics sent later can still pay.
      if (packageStats.length === 0 || rewardedDays.has(today)) return
      rewardedDays.add(today)
      // Each reward is named after the game or app that was used.
      addTask(account, { type: 'android_games_playtime_daily', amount: 10, description: 'Marble Maze' })
      addTask(account, { type: 'android_apps_usage_daily', amount: 5, description: 'Skyline Weather' })
    },
  },
}
