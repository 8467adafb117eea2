import { analytics } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { apiClient } from '../../api/apiClient'
import { wasRefused } from '../../api/ApiError'
import {
  AppReviewAnswer,
  ExperianTokenAnswer,
  HistoryPage,
  IncompleteTasksAnswer,
  PendingTasksAnswer,
  ScreenOutAnswer,
  type AppReview,
  type ExperianRequest,
  type TaskRecord,
  type TaskType,
} from '../../api/records/task'
import { TASK_TYPE_LINK_BANK_ACCOUNT } from '../../api/records/taskTypes'
import { forSameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { readWithin } from '../../utils/timeouts'
import { createAppAsyncThunk, createCancellableAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { untilAnswered } from '../owed/untilAnswered'
import type { RootState } from '../rootReducer'
import { sendOnce } from '../sendOnce'

/** What a screen-out is taken to pay when the server names no amount. */
const SCREEN_OUT_POINTS = 10

const READ_TIMEOUT = 10 * SECOND

type Claim = { id: number; amount: number }
type ScreenOut = Claim & { originalAmount: number }
/** Without `isRefused` the claim may have been paid. */
type Failed<Made extends Claim> = Made & { isRefused: boolean }

export const getTasks = createCancellableAsyncThunk(
  'getTasks',
  async () => {
    const { data } = await apiClient.get('/tasks/incomplete', { schema: IncompleteTasksAnswer })
    const { gamingTasks, noRecentTasks } = data
    const tasks = gamingTasks
      ? data.tasks.map((task) => ({ ...task, isGamingRelated: gamingTasks[task.id] === true }))
      : data.tasks
    return { tasks, noRecentTasks }
  },
  { secondsElapsedBetweenRequests: 0 },
)

/** One page of the history, from 1. */
export const fetchHistory = async (page: number) =>
  (await apiClient.get('/tasks/all', { params: { page }, schema: HistoryPage })).data

const MOST_PAGES = 10

/** Whether the history shows a payment of this type. */
export async function wasPaid(type: TaskType, page = 1): Promise<boolean> {
  const { tasks } = await fetchHistory(page)
  if (tasks.some((task) => task.type === type)) return true
  return tasks.length > 0 && page < MOST_PAGES && wasPaid(type, page + 1)
}

/** One page as an operation. */
export const getAllTasks = createAppAsyncThunk<HistoryPage, number, TaskRecord[]>(
  'getAllTasks',
  async (page, { rejectWithValue }) => {
    try {
      return await fetchHistory(page)
    } catch {
      return rejectWithValue([])
    }
  },
)

export const getPendingTasks = createCancellableAsyncThunk(
  'getPendingTasks',
  async () => {
    const { data } = await apiClient.get('/tasks/pending', { schema: PendingTasksAnswer })
    return { pendingTasks: data.pendingTasks, pendingPoints: data.pendingPoints }
  },
  { secondsElapsedBetweenRequests: 3 },
)

const isUnclaimed = ({ id }: TaskRecord, { task }: RootState) => !task.claimedIds.includes(id)

/** A task that has been paid is no longer offered. */
const isStillOffered =
  (id: number): AppThunk<Promise<boolean>> =>
  async (dispatch) =>
    (await dispatch(fresh(getTasks())).unwrap()).tasks.some((task) => task.id === id)

/**
 * Whether a claim that failed was really refused. A task that is no longer offered has been paid by an earlier claim if
 * the history has it, with these points.
 */
const afterFailure =
  (failure: unknown, id: number): AppThunk<Promise<{ isRefused: boolean; paid?: number }>> =>
  async (dispatch) => {
    const isOffered = wasRefused(failure) ? await readWithin(READ_TIMEOUT, dispatch(isStillOffered(id))) : undefined
    if (isOffered !== false) return { isRefused: isOffered === true }
    const history = await readWithin(READ_TIMEOUT, fetchHistory(1))
    return { isRefused: false, paid: history?.tasks.find((task) => task.id === id)?.amount }
  }

/** Skipped for a task that is being claimed or has been, from whichever list it comes. */
export const claimTask = createAppAsyncThunk<Claim, TaskRecord, Failed<Claim>>(
  'claimTask',
  async ({ id, type, amount: offered }, { dispatch, rejectWithValue }) => {
    let amount = offered
    try {
      await sendOnce<unknown>({
        send: () => apiClient.put(`/tasks/${encodeURIComponent(id)}`, undefined, { repeatable: false }),
        find: async () => ((await dispatch(isStillOffered(id))) ? undefined : 'paid'),
      })
    } catch (failure) {
      const { isRefused, paid } = await dispatch(afterFailure(failure, id))
      if (paid === undefined) {
        analytics.track('Claim Task Error')
        return rejectWithValue({ id, amount, isRefused })
      }
      amount = paid
    }
    analytics.trackWithProperties('Claim Task', { taskType: type, amount })
    return { id, amount }
  },
  { condition: isUnclaimed, changesBalance: true },
)

/** Claims the small reward for a survey that screened the user out. */
export const claimTaskScreenedOut = createAppAsyncThunk<ScreenOut, TaskRecord, Failed<ScreenOut>>(
  'claimTaskScreenedOut',
  async ({ id, type, amount: originalAmount, Survey }, { dispatch, rejectWithValue }) => {
    let data: Partial<ScreenOut>
    try {
      const path = `/tasks/${encodeURIComponent(id)}/screened-out`
      data = await sendOnce<Partial<ScreenOut>>({
        send: async () => (await apiClient.post(path, undefined, { schema: ScreenOutAnswer })).data,
        find: async () => ((await dispatch(isStillOffered(id))) ? undefined : {}),
      })
    } catch (failure) {
      const { isRefused, paid } = await dispatch(afterFailure(failure, id))
      if (paid === undefined) {
        analytics.track('AI Survey Screened Out Error')
        return rejectWithValue({ id, amount: SCREEN_OUT_POINTS, originalAmount, isRefused })
      }
      data = { amount: paid }
    }
    const amount = data.amount ?? SCREEN_OUT_POINTS
    analytics.trackWithProperties('[AI Survey] Screened Out', {
      taskType: type,
      originalAmount,
      screenoutAmount: amount,
      ...(Survey && { surveyId: Survey.id }),
    })
    return { id, amount, originalAmount: data.originalAmount ?? originalAmount }
  },
  { condition: isUnclaimed, changesBalance: true },
)

/** The server pays the bonus once, so a claim without an answer may be sent again. */
export const claimBankLinkBonus = createCancellableAsyncThunk(
  'claimBankLinkBonus',
  async (_, { dispatch }) => {
    const claim = {
      send: () => apiClient.post('/tasks/claimBankLinkBonus'),
      wasPaid: () => wasPaid(TASK_TYPE_LINK_BANK_ACCOUNT),
    }
    await dispatch(untilAnswered({ report: 'cardBonus' }, claim))
    analytics.track('Bank Link Bonus Claimed')
    for (const log of [logAppsFlyerEvent, logFirebaseEvent]) {
      for (const name of ['BankLinkBonusClaimed', 'BankLinkBonusClaimedNew']) await forSameUser(log(name))
    }
  },
  { changesBalance: 'atEnd', secondsElapsedBetweenRequests: 0 },
)

export const getShouldShowAppReview = createCancellableAsyncThunk(
  'getShouldShowAppReview',
  async () => {
    const { data } = await apiClient.get('/shouldShowAppReview', { schema: AppReviewAnswer })
    return data.shouldShowAppReview
  },
  { secondsElapsedBetweenRequests: 3 },
)

export const createAppReview = createAppAsyncThunk(
  'createAppReview',
  async (review: AppReview, { dispatch }) => {
    await sendOnce<unknown>({
      send: () => apiClient.post('/createAppReview', review),
      find: async () => ((await dispatch(fresh(getShouldShowAppReview())).unwrap()) ? undefined : 'sent'),
      ifOpen:
        'The connection was lost, and your review may have arrived already. Check your points before you send it again.',
    })
  },
  { changesBalance: true },
)

export const getExperianToken = createAppAsyncThunk('getExperianToken', async (request: ExperianRequest) => {
  const { data } = await apiClient.post('/experian/fetchToken', request, {
    schema: ExperianTokenAnswer,
    repeatable: true,
  })
  return data.token
})
