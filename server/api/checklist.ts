import type { DataLinkLevel, DataLinkTask, LevelPoints } from '../../src/api/records/checklist'
import { INTRO_SURVEY_ID } from '../../src/api/records/task'
import { dataOf, daysAgo, type Account } from '../accounts'
import { refuse, type Request, type Routes } from '../routes'
import { consentsOf } from './consents'
import { cardsOf, inboxesOf } from './linking'
import { locationBonusOf } from './location'
import { scansOf } from './scans'
import { award, tasksOf } from './tasks'

const DAYS_PER_LEVEL = 7
const LEVEL_POINTS: LevelPoints = { 1: 100, 2: 200, 3: 300 }
const LEVEL_TASKS: Record<number, DataLinkTask[]> = {
  1: ['data_dividends_opt_in', 'intro_survey', 'retailer_amazon_link'],
  2: ['plaid_link', 'retailer_walmart_link', 'receipt_scan'],
  3: ['email_link', 'location_rewards', 'browser_extension_install'],
}

type Checklist = {
  /** Whether the user is offered the challenge. It ends with the last level. */
  isOffered: boolean
  /** The running level; null until the first is unlocked. */
  level: number | null
  expiresAt: string
  /** Tasks that count as done, besides those that the account's other data shows. */
  done: Set<DataLinkTask>
}

export const checklistOf = dataOf(({ example }): Checklist => ({
  isOffered: example === undefined || example === 'ann' || example === 'ben',
  level: example === 'ann' ? 1 : null,
  expiresAt: daysAgo(-4.5),
  done: new Set(),
}))

const SHOWN_BY_DATA: Partial<Record<DataLinkTask, (account: Account) => boolean>> = {
  data_dividends_opt_in: (account) => {
    const consents = consentsOf(account)
    return consents.personalized_ads === true && consents.anonymous_research === true
  },
  intro_survey: (account) => tasksOf(account).history.some(({ Survey }) => Survey?.id === INTRO_SURVEY_ID),
  plaid_link: (account) => cardsOf(account).hasEverLinked,
  receipt_scan: (account) => scansOf(account).times.length > 0,
  email_link: (account) => inboxesOf(account).links.length > 0,
  location_rewards: (account) =>
    !!account.user.hasEnabledLocationServices || locationBonusOf(account).hasUserReceivedReward,
}

function levelOf(account: Account, level: number): DataLinkLevel {
  const { done, expiresAt } = checklistOf(account)
  const tasks = LEVEL_TASKS[level].map((taskType) => ({
    taskType,
    isCompleted: done.has(taskType) || (SHOWN_BY_DATA[taskType]?.(account) ?? false),
  }))
  const bonus = tasks.every(({ isCompleted }) => isCompleted) && { Task: { amount: LEVEL_POINTS[level] } }
  return { level, group: 1, expiresAt, UserDataLinkLevelTasks: tasks, ...bonus }
}

/** Past the last level, the challenge is over. */
function begin(account: Account, level: number): DataLinkLevel | null {
  const exists = level in LEVEL_TASKS
  const next = { isOffered: exists, level: exists ? level : null, expiresAt: daysAgo(-DAYS_PER_LEVEL) }
  Object.assign(checklistOf(account), next)
  return exists ? levelOf(account, level) : null
}

function noteLinkedStores(account: Account, { isAmazonLinked, isWalmartLinked }: Request['body']) {
  const { done } = checklistOf(account)
  if (isAmazonLinked === true) done.add('retailer_amazon_link')
  if (isWalmartLinked === true) done.add('retailer_walmart_link')
}

const payBonus = (account: Account, level: number) =>
  award(account, { type: 'link_retailer_account', amount: LEVEL_POINTS[level], description: `Level ${level} bonus` })

export const checklistRoutes: Routes = {
  signedIn: {
    'GET /datalink/status': ({ account }) => {
      const { isOffered, level } = checklistOf(account)
      return {
        activeUserDataLinkLevel: level === null ? null : levelOf(account, level),
        showDataLinkChecklistExperience: isOffered,
        levelPoints: LEVEL_POINTS,
      }
    },
    'POST /datalink/activate': ({ account, body }) => {
      const checklist = checklistOf(account)
      if (!checklist.isOffered || checklist.level !== null) {
        throw refuse(400, { errorMsg: 'NOT_AVAILABLE', pointsAwarded: 0, taskToDisplayInSuccessModal: [] })
      }
      noteLinkedStores(account, body)
      if (!levelOf(account, 1).Task) return begin(account, 1)

      // A user who has already done every task gets the bonus instead of the challenge.
      checklist.isOffered = false
      payBonus(account, 1)
      throw refuse(400, {
        errorMsg: 'ALREADY_COMPLETED',
        pointsAwarded: LEVEL_POINTS[1],
        taskToDisplayInSuccessModal: LEVEL_TASKS[1],
      })
    },
    'POST /datalink/claimBonus': ({ account, body }) => {
      const { level } = checklistOf(account)
      const completedLevel = level === null ? undefined : levelOf(account, level)
      if (!completedLevel?.Task) throw refuse(400, { message: 'No bonus is waiting' })
      noteLinkedStores(account, body)
      payBonus(account, completedLevel.level)
      return { completedLevel, newLevel: begin(account, completedLevel.level + 1) }
    },
    'POST /datalink/markAmazonLinkAsComplete': ({ account }) => noteLinkedStores(account, { isAmazonLinked: true }),
    'POST /datalink/markWalmartLinkAsComplete': ({ account }) => noteLinkedStores(account, { isWalmartLinked: true }),
  },
}
