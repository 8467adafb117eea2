import type { TaskType } from '../../src/api/records/task'
import type { TodayVideo, VideoStreakAnswer } from '../../src/api/records/videos'
import { DAY } from '../../src/utils/time'
import { dataOf, daysAgo, type Account } from '../accounts'
import { accountOf, refuse, type Request, type Routes } from '../routes'
import { addTask, award } from './tasks'

const VIDEOS_A_DAY = 3
const VIDEO_POINTS = 5
const VISIT_POINTS = 10
const FORECAST_DAYS = 14

/** Every video that has counted for a day, and what all videos have paid. */
export const videosOf = dataOf(() => ({ counted: [] as TodayVideo[], totalEarnings: 0 }))

const dayOf = (date: string) => Math.floor(Date.parse(date) / DAY)

const bonusOf = (streakDay: number) => Math.min((streakDay - 1) * 5, 50)

function videoPointsOf({ experiments }: Account) {
  const value = experiments.REWARDED_VIDEO_POINTS?.value
  return typeof value === 'number' && value > 0 ? value : VIDEO_POINTS
}

function streakOf(account: Account): Required<VideoStreakAnswer> {
  const { counted, totalEarnings } = videosOf(account)
  const today = dayOf(daysAgo(0))
  const activeDays = new Set(counted.map(({ date }) => dayOf(date)))
  const activeToday = activeDays.has(today)
  let day = 1
  while (activeDays.has(today - day)) day++
  return {
    day,
    dailyStreak: activeToday ? day : day - 1,
    activeToday,
    forecast: Array.from({ length: FORECAST_DAYS }, (_, ahead) => bonusOf(day + ahead)),
    totalEarnings,
    expiresAt: new Date((today + (activeToday ? 2 : 1)) * DAY).toISOString(),
    todayVideos: counted.filter(({ date }) => dayOf(date) === today),
  }
}

function pay(account: Account, amount: number, description: string) {
  videosOf(account).totalEarnings += amount
  // The app has no rule for this type: it only lists it in the history.
  award(account, { type: 'rewarded_video' as TaskType, amount, description })
}

/** The day's first video also puts the streak's bonus among the claims. */
function countVideo(account: Account, provider: TodayVideo['provider']) {
  const { activeToday, day, todayVideos } = streakOf(account)
  if (todayVideos.length >= VIDEOS_A_DAY) throw refuse(400, { error: 'Daily maximum reached', maxReached: true })
  videosOf(account).counted.push({ date: daysAgo(0), provider })
  pay(account, videoPointsOf(account), 'Daily ad reward')
  if (activeToday || bonusOf(day) === 0) return
  addTask(account, { type: 'rewarded_video_streak_bonus', amount: bonusOf(day), description: 'Video streak bonus' })
}

const rewardedAccount = ({ accounts, body }: Request) => accountOf(accounts, body.userId)

export const videosRoutes: Routes = {
  signedIn: {
    'GET /video/streak': ({ account }) => streakOf(account),
    'POST /video/fallback': ({ account, body }) => {
      if (typeof body.placement !== 'string') throw refuse(400, { error: 'The placement is missing' })
      if (streakOf(account).todayVideos.some(({ provider }) => provider === 'FALLBACK')) {
        throw refuse(400, { error: 'Already claimed today', alreadyClaimed: true })
      }
      countVideo(account, 'FALLBACK')
      return { success: true, points: videoPointsOf(account) }
    },
  },

  // What the simulated partners call.
  open: {
    'POST /simulator/rewards/video': (request) => {
      const account = rewardedAccount(request)
      // A game's video pays with a play, not with points.
      if (request.body.placement === 'Home_Screen') countVideo(account, 'LEVELPLAY')
      if (request.body.placement === 'Location_Reward') pay(account, VISIT_POINTS, 'Store visit video')
    },
    'POST /simulator/rewards/survey': (request) => {
      const { partner, points } = request.body
      if (typeof points !== 'number' || !Number.isInteger(points) || points < 1) {
        throw refuse(400, { message: 'A reward is a whole number of points' })
      }
      award(rewardedAccount(request), { type: 'survey', amount: points, description: `${String(partner)} survey` })
    },
  },
}
