import { randomUUID } from 'node:crypto'
import { CONTROL } from '../../src/api/assignments'
import type { SpotlightFeature } from '../../src/api/records/spotlight'
import { INTRO_SURVEY_ID, type AppReview, type TaskRecord } from '../../src/api/records/task'
import { isRecord } from '../../src/utils/records'
import { addPoints, dataOf, daysAgo, hasSignedUp, type Account } from '../accounts'
import { pageOf, refuse, type Routes } from '../routes'
import { EXAMPLE_TASKS, newcomerTasks, type NewTask } from './exampleTasks'

const PAGE_SIZE = 20
const SCREEN_OUT_POINTS = 10
const APP_REVIEW_POINTS = 20

const isEnrolled = ({ experiments }: Account, experiment: string) =>
  (experiments[experiment]?.name ?? CONTROL) !== CONTROL

const counterOf = dataOf(() => ({ tasks: 0 }))

const recordOf = (account: Account, task: NewTask, isCompleted: boolean): TaskRecord => ({
  id: account.user.id * 10_000 + ++counterOf(account).tasks,
  UserId: account.user.id,
  createdAt: daysAgo(0),
  isCompleted,
  ...task,
})

export const tasksOf = dataOf((account) => {
  const startTasks = account.example ? EXAMPLE_TASKS[account.example] : newcomerTasks
  const { incomplete = [], pending = [], history = [] } = startTasks?.() ?? {}
  return {
    incomplete: incomplete.map((task) => recordOf(account, task, false)),
    pending: pending.map((task) => recordOf(account, task, false)),
    history: history.map((task) => recordOf(account, task, true)),
    /** What each screened-out survey would have paid, by its id. */
    screenedOut: new Map<number, number>(),
  }
})

export const appReviewOf = dataOf((): { isAsked: boolean; review?: AppReview } => ({ isAsked: false }))

/** A token in the address of the credit bureau's page tells whose enrollment it is. */
export const creditBoostOf = dataOf(() => ({ tokens: new Set<string>(), isEnrolled: false }))

/** URLs that begin with a slash are on this server. */
export const spotlightOf = dataOf((account): SpotlightFeature[] => {
  const card = (campaign: string, destination: Partial<SpotlightFeature>) => {
    const image = `/site/pictures/spotlight-${campaign}.jpg`
    return { image, image_2x: image, image_3x: image, campaign, ...destination }
  }
  // No button of the app leads to the list of shops, or to bill negotiation.
  const hasBoosts = isEnrolled(account, 'BUTTON_LINKS_EXPERIMENT')
  const boosts = hasBoosts ? [card('boosts', { destinationScreen: 'CashbackListPage' })] : []
  const usual = [
    card('invite', { destinationScreen: 'Referrals' }),
    card('games', { destinationScreen: 'Gaming' }),
    card('savings', { destinationURL: '/site/savings', browserType: 'webview' }),
  ]
  if (hasSignedUp(account)) return [...boosts, card('bills', { destinationScreen: 'BillNegotiation' }), ...usual]
  return account.example === 'ann' ? [...usual, ...boosts] : boosts
})

/** Adds a claimable task. With `isGamingRelated` it is listed in the response's `gamingTasks`. */
export function addTask(account: Account, task: NewTask): TaskRecord {
  const record = recordOf(account, task, false)
  tasksOf(account).incomplete.push(record)
  return record
}

/** Adds an AI survey and the app review, which no account starts with. A second call adds nothing. */
export function offerEverySurvey(account: Account) {
  if (appReviewOf(account).isAsked) return
  const Survey = { id: 2, surveyType: 'zuvi_platform_ai', aiSurveyURL: '/site/ai-survey?id=2' }
  addTask(account, { type: 'ai_survey', amount: 300, description: 'Snack habits', Survey })
  appReviewOf(account).isAsked = true
}

/** Adds a history entry without changing the balance. */
export function addToHistory(account: Account, task: NewTask) {
  tasksOf(account).history.unshift(recordOf(account, task, true))
}

/** Pays points that need no claim. */
export function award(account: Account, task: NewTask) {
  addToHistory(account, task)
  addPoints(account, task.amount)
}

/** The task as it was paid. One that has been paid before is not paid again. */
function claim(account: Account, id: number, amountFor: (task: TaskRecord) => number): TaskRecord {
  const { incomplete, history } = tasksOf(account)
  const paid = history.find((task) => task.id === id)
  if (paid) return paid
  const task = incomplete.find((task) => task.id === id)
  if (!task) throw refuse(404, { message: 'There is no such task' })

  const claimed = { ...task, amount: amountFor(task), isCompleted: true }
  incomplete.splice(incomplete.indexOf(task), 1)
  award(account, claimed)
  if (task.Survey?.id === INTRO_SURVEY_ID && isEnrolled(account, 'EMBEDDED_SURVEYS')) offerEverySurvey(account)
  return claimed
}

/** Prepends the origin to each of the record's URLs that is only a path. */
const withOrigin = (record: object, origin: string) =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [name, String(value).startsWith('/site/') ? origin + value : value]),
  )

const isText = (value: unknown) => typeof value === 'string' && value !== ''

const hasTexts = (record: unknown, ...names: string[]) =>
  isRecord(record) && names.every((name) => isText(record[name]))

export const tasksRoutes: Routes = {
  signedIn: {
    'GET /tasks/incomplete': ({ account, origin }) => {
      const { incomplete, history } = tasksOf(account)
      return {
        tasks: incomplete.map((task) => ({
          ...task,
          isGamingRelated: undefined,
          Survey: task.Survey && withOrigin(task.Survey, origin),
        })),
        gamingTasks: Object.fromEntries(incomplete.filter((task) => task.isGamingRelated).map(({ id }) => [id, true])),
        noRecentTasks: incomplete.length === 0 && !history.some(({ createdAt }) => createdAt > daysAgo(7)),
      }
    },
    'GET /tasks/all': ({ account, query }) => {
      const newestFirst = [...tasksOf(account).history].sort((a, b) => b.createdAt.localeCompare(a.createdAt))
      const { points, allTimePoints } = account.user
      return { tasks: pageOf(newestFirst, query, PAGE_SIZE), points, allTimePoints }
    },
    'GET /tasks/pending': ({ account }) => {
      const { pending } = tasksOf(account)
      return { pendingTasks: pending, pendingPoints: pending.reduce((sum, { amount }) => sum + amount, 0) }
    },
    'PUT /tasks/:id': ({ account, params }) => {
      claim(account, Number(params.id), ({ amount }) => amount)
    },
    'POST /tasks/:id/screened-out': ({ account, params }) => {
      const { screenedOut } = tasksOf(account)
      const { id, amount } = claim(account, Number(params.id), (task) => {
        if (!task.Survey) throw refuse(400, { message: 'This task is no survey' })
        screenedOut.set(task.id, task.amount)
        return SCREEN_OUT_POINTS
      })
      return { amount, originalAmount: screenedOut.get(id) ?? amount }
    },

    'GET /shouldShowAppReview': ({ account }) => {
      const { isAsked, review } = appReviewOf(account)
      return { shouldShowAppReview: isAsked && !review }
    },
    'POST /createAppReview': ({ account, body: { rating, feedback } }) => {
      if (rating !== 0 && rating !== 1 && rating !== 2 && rating !== 3) {
        throw refuse(400, { message: 'A rating is 0, 1, 2 or 3' })
      }
      const held = appReviewOf(account)
      if (!held.review) award(account, { type: 'survey', amount: APP_REVIEW_POINTS, description: 'App review' })
      held.review = { rating, feedback: String(feedback ?? '') }
    },

    'POST /experian/fetchToken': ({ account, body: { customer } }) => {
      const isWhole =
        isRecord(customer) &&
        isText(customer.email) &&
        hasTexts(customer.currentAddress, 'street', 'city', 'state', 'zip') &&
        hasTexts(customer.name, 'first', 'last') &&
        hasTexts(customer.phone, 'area', 'city', 'number')
      if (!isWhole) throw refuse(400, { message: 'The customer is incomplete' })
      const token = `experian-${randomUUID()}`
      creditBoostOf(account).tokens.add(token)
      return { token }
    },

    'GET /spotlightFeatures': ({ account, origin }) => ({
      spotlightFeatures: spotlightOf(account).map((card) => withOrigin(card, origin)),
    }),
  },
}
