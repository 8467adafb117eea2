/*
 * Links the two health platforms, takes their samples and pays a reward for each week with an
 * upload. `routesOf` makes the same set of routes for either platform from its entry in
 * `PLATFORMS`. All of them work on `healthOf`, which holds the account's sources and the dates of
 * its weekly rewards. Disconnecting only marks a source, which is how linking again can find it.
 */
import {
  HealthSourceMetric,
  type HealthSource,
  type HealthSourceType,
  type HealthWeeklyReward,
} from '../../src/api/records/health'
import { DAY } from '../../src/utils/time'
import { dataOf, daysAgo, type Account } from '../accounts'
import { refuse, type Routes } from '../routes'
import { pointsMapOf } from './app'
import { addTask, award } from './tasks'

const FIRST_LINK_POINTS = 100

/**
 * The keys are the source types. `claim` is both the type of the reward task and the key of its
 * points in the points map.
 */
const PLATFORMS = {
  AppleHealth: {
    name: 'Apple Health',
    path: '/health/applehealth',
    upload: '/Live/health-metrics',
    claim: 'healthkit_weekly',
  },
  GoogleFit: {
    name: 'Google Fit',
    path: '/health/googlefit',
    upload: '/health/googlefit/saveMetrics',
    claim: 'googlefit_weekly',
  },
} as const

/**
 * Metric ids extend the source id by one digit: source 70 has metrics 700, 701 and so on. They
 * stay unique as long as there are at most ten metrics.
 */
function newSource(id: number, type: HealthSourceType): HealthSource {
  const healthMetrics = Object.values(HealthSourceMetric).map((metric, index) => ({
    id: id * 10 + index,
    HealthSourceId: id,
    metric,
    lookbackDays: 30,
    historicalPullComplete: false,
  }))
  return { id, source: type, isDeleted: false, healthMetrics }
}

/** `weeklyRewards` has the newest first. Eve linked both platforms on phones that she no longer has. */
export const healthOf = dataOf(({ example, user }) => {
  const types = example === 'eve' ? (['AppleHealth', 'GoogleFit'] as const) : []
  // A function, so that each platform gets an array of its own. With a shared one, a reward for
  // one platform would use up the week of the other.
  const rewards = (): HealthWeeklyReward[] =>
    example === 'eve' ? [14, 21, 28].map((days) => ({ createdAt: daysAgo(days) })) : []
  return {
    sources: types.map((type, index) => newSource(user.id * 10 + index, type)),
    weeklyRewards: { AppleHealth: rewards(), GoogleFit: rewards() },
  }
})

/**
 * Finds disconnected sources too, so callers have to look at `isDeleted` themselves.
 */
const sourceOf = (account: Account, type: HealthSourceType) =>
  healthOf(account).sources.find(({ source }) => source === type)

/** A source that was linked before gets its old record back, and earns no second bonus. */
export function linkHealthSource(account: Account, type: HealthSourceType): HealthSource {
  const known = sourceOf(account, type)
  if (known) return Object.assign(known, { isDeleted: false })

  const { sources } = healthOf(account)
  // The length is a free index because sources are never removed: user 7 gets 70, then 71.
  const source = newSource(account.user.id * 10 + sources.length, type)
  sources.push(source)
  award(account, {
    type: PLATFORMS[type].claim,
    amount: FIRST_LINK_POINTS,
    description: `Linked ${PLATFORMS[type].name}`,
  })
  return source
}

/** Weeks begin on Sunday, in UTC; the first day of 1970 was a Thursday. */
const weekOf = (time: number) => Math.floor((time / DAY + 4) / 7)

function routesOf(type: HealthSourceType): Routes['signedIn'] {
  const { name, path, upload, claim } = PLATFORMS[type]
  return {
    [`POST ${path}/connect`]: ({ account }) => linkHealthSource(account, type),

    [`POST ${path}/disconnect`]: ({ account }) => {
      // A source that is already disconnected passes, so repeating the call does no harm.
      const source = sourceOf(account, type)
      if (!source) throw refuse(404, { message: `${name} was never linked` })
      return Object.assign(source, { isDeleted: true })
    },

    [`POST ${upload}`]: ({ account, accounts, body }) => {
      // The metric is looked up within this platform's source, so an id from the other platform is
      // refused.
      const source = sourceOf(account, type)
      const metric = source?.healthMetrics.find(({ id }) => id === body.healthMetricId)
      if (
        !metric ||
        source?.isDeleted ||
        metric.HealthSourceId !== body.healthSourceId ||
        !Array.isArray(body.metrics)
      ) {
        throw refuse(400, { message: 'These are no samples of a linked source' })
      }
      metric.lastSyncDate = daysAgo(0)
      // Once the historical pull is complete, later uploads cannot undo it.
      metric.historicalPullComplete ||= body.isHistoricPull === true

      const rewards = healthOf(account).weeklyRewards[type]
      // Calendar weeks count, not seven days: uploads on a Saturday and on the Sunday after it are
      // both paid.
      if (rewards.some(({ createdAt }) => weekOf(Date.parse(createdAt)) === weekOf(Date.now()))) return
      // Recorded at the front to keep the newest first, and it is what stops a second reward this
      // week.
      rewards.unshift({ createdAt: daysAgo(0) })
      addTask(account, { type: claim, amount: pointsMapOf(accounts)[claim], description: name })
    },

    // Query values arrive as text, hence the plus signs. Page 2 with a limit of 10 gives entries
    // 10 to 19.
    [`GET ${path}/weeklyrewards`]: ({ account, query: { limit = 10, page = 1 } }) =>
      healthOf(account).weeklyRewards[type].slice((+page - 1) * +limit, +page * +limit),
  }
}

export const healthRoutes: Routes = {
  signedIn: {
    'GET /health/sources': ({ account }) => healthOf(account).sources,
    ...routesOf('AppleHealth'),
    ...routesOf('GoogleFit'),
  },
}
