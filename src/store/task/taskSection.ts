import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { TaskRecord } from '../../api/records/task'
import { localTimeText } from '../../utils/dates'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { createPolicyAuth, getPolicyAuths, refused } from '../policyAuthorization/policyAuthorizationOperations'
import {
  claimTask,
  claimTaskScreenedOut,
  createAppReview,
  getAllTasks,
  getPendingTasks,
  getShouldShowAppReview,
  getTasks,
} from './taskOperations'

export type TaskState = {
  /** What can be claimed. A claimed task stays, completed, until the next fetch. */
  currentTasks: TaskRecord[]
  /** The tasks whose claim runs or has succeeded. A list that was read before the claim cannot bring them back. */
  claimedIds: number[]
  shouldShowAppReview: boolean
  /** The last page of the history that arrived. */
  tasks: TaskRecord[]
  /** All pages since the latest page 1, concatenated. */
  history: { rows: TaskRecord[]; awaitedRequest: string | null }
  noRecentTasks: boolean
  shouldAskDataPermissions: boolean
  pendingTasks: TaskRecord[]
  pendingPoints: number
  lastSpecialOfferDate: string | null
  lastGamingOfferDate: string | null
  isFetchingTasks: boolean
}

const initialState: TaskState = {
  currentTasks: [],
  claimedIds: [],
  shouldShowAppReview: false,
  tasks: [],
  history: { rows: [], awaitedRequest: null },
  noRecentTasks: false,
  shouldAskDataPermissions: false,
  pendingTasks: [],
  pendingPoints: 0,
  lastSpecialOfferDate: null,
  lastGamingOfferDate: null,
  isFetchingTasks: false,
}

function setClaimed(state: TaskState, id: number, isClaimed: boolean) {
  state.claimedIds = isClaimed ? [...state.claimedIds, id] : state.claimedIds.filter((claimed) => claimed !== id)
  const task = state.currentTasks.find((current) => current.id === id)
  if (task) task.isCompleted = isClaimed
}

// A task claimed between two page requests shifts the last row of one page onto the next.
function joined(rows: TaskRecord[], page: TaskRecord[]) {
  const shown = new Set(rows.map(({ id }) => id))
  return [...rows, ...page.filter(({ id }) => id == null || !shown.has(id))]
}

const section = createSection({
  name: 'task',
  initialState,
  reducers: {
    claimSpecialOffer(state) {
      state.lastSpecialOfferDate = localTimeText()
    },
    claimGamingOrNativeOfferOffer(state) {
      state.lastGamingOfferDate = localTimeText()
    },
  },
  extraReducers(builder) {
    builder.addCase(getTasks.pending, (state) => ({ ...state, isFetchingTasks: true }))
    builder.addCase(getTasks.rejected, (state) => ({ ...state, isFetchingTasks: false }))
    builder.addCase(getTasks.fulfilled, (state, { payload: { tasks, noRecentTasks } }) => {
      const claimed = new Set(state.claimedIds)
      const fetched = tasks.map((task) => (claimed.has(task.id) ? { ...task, isCompleted: true } : task))
      state.currentTasks = keepIfEqual(state.currentTasks, fetched)
      state.noRecentTasks = noRecentTasks
      state.isFetchingTasks = false
    })

    builder.addCase(getAllTasks.pending, ({ history }, { meta }) => {
      history.awaitedRequest = meta.requestId
    })
    builder.addCase(getAllTasks.fulfilled, (state, { payload: { tasks }, meta: { arg: page, requestId } }) => {
      state.tasks = tasks
      if (requestId !== state.history.awaitedRequest) return
      state.history = { rows: joined(page === 1 ? [] : state.history.rows, tasks), awaitedRequest: null }
    })

    builder.addCase(getPendingTasks.fulfilled, (state, { payload }) => ({ ...state, ...payload }))

    builder.addCase(getShouldShowAppReview.fulfilled, (state, { payload }) => ({
      ...state,
      shouldShowAppReview: payload,
    }))
    builder.addCase(getShouldShowAppReview.rejected, (state) => ({ ...state, shouldShowAppReview: false }))
    builder.addCase(createAppReview.fulfilled, (state) => ({ ...state, shouldShowAppReview: false }))
    builder.addCase(createAppReview.rejected, (state) => ({ ...state, shouldShowAppReview: true }))

    // Only somebody who has neither granted nor refused is asked.
    builder.addCase(getPolicyAuths.fulfilled, (state, { payload: consents }) => {
      if (consents) state.shouldAskDataPermissions = consents.personalized_ads === undefined
    })
    builder.addCase(createPolicyAuth.fulfilled, (state, { payload: decision }) => {
      if (decision?.policyName === 'personalized_ads') state.shouldAskDataPermissions = false
    })
    // A refusal counts before the server has it.
    builder.addCase(refused, (state, { payload: { decision } }) => {
      if ('policyName' in decision && decision.policyName === 'personalized_ads') state.shouldAskDataPermissions = false
    })

    builder.addMatcher(isAnyOf(claimTask.pending, claimTaskScreenedOut.pending), (state, { meta }) =>
      setClaimed(state, meta.arg.id, true),
    )
    builder.addMatcher(isAnyOf(claimTask.rejected, claimTaskScreenedOut.rejected), (state, { meta }) =>
      setClaimed(state, meta.arg.id, false),
    )
  },
})

export const { claimSpecialOffer, claimGamingOrNativeOfferOffer } = section.actions

export const taskReducer: Reducer<TaskState> = section.reducer
