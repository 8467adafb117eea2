import { apiClient } from '../../api/apiClient'
import { answerOf, type Refusal } from '../../api/ApiError'
import {
  ActivationAnswer,
  ChecklistStatus,
  LevelBonusAnswer,
  type DataLinkLevel,
  type DataLinkTask,
} from '../../api/records/checklist'
import { wholePoints } from '../../utils/points'
import { createAppAsyncThunk, createCancellableAsyncThunk, unlessRunning, type AppThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { isLinkedAnywhere } from '../linkedAccount/servingPartner'
import { findOwed } from '../owed/owedRules'
import { untilAnswered } from '../owed/untilAnswered'
import type { RootState } from '../rootReducer'
import { sendOnce } from '../sendOnce'

const readLevel = (): AppThunk<Promise<DataLinkLevel | null>> => async (dispatch) =>
  (await dispatch(fresh(getActiveChecklist())).unwrap()).activeUserDataLinkLevel

type ActivationFailure = {
  errorMsg: Refusal | 'unknown'
  /** Above 0 for somebody who had done all of Level 1 before unlocking it. */
  pointsAwarded: number
  taskToDisplayInSuccessModal?: DataLinkTask[]
  showDataLinkChecklistExperience: false
}

const linkedStores = (state: RootState) => ({
  isAmazonLinked: isLinkedAnywhere(state, 'amazon'),
  isWalmartLinked: isLinkedAnywhere(state, 'walmart'),
})

export const getActiveChecklist = createCancellableAsyncThunk(
  'getActiveChecklist',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/datalink/status', { schema: ChecklistStatus })
      return data
    } catch {
      return rejectWithValue('unknown')
    }
  },
  { secondsElapsedBetweenRequests: 3 },
)

export const refreshActiveChecklistForTask = createAppAsyncThunk(
  'refreshActiveChecklistForTask',
  async (taskType: DataLinkTask, { dispatch, getState }) => {
    const tasks = getState().dataLinkChecklist.activeCheckList?.UserDataLinkLevelTasks ?? []
    if (tasks.some((task) => task.taskType === taskType)) await dispatch(getActiveChecklist())
  },
)

function activationFailure(failure: unknown): ActivationFailure {
  const answer = answerOf(failure)
  const refusal = answer?.status === 400 ? answer.data : undefined
  const tasks = refusal?.taskToDisplayInSuccessModal
  return {
    errorMsg: refusal ?? 'unknown',
    pointsAwarded: wholePoints(refusal?.pointsAwarded),
    ...(Array.isArray(tasks) && { taskToDisplayInSuccessModal: tasks }),
    showDataLinkChecklistExperience: false,
  }
}

/** Skipped while it runs. */
export const activateFirstChecklist = createAppAsyncThunk<DataLinkLevel | null, void, ActivationFailure>(
  'activateFirstChecklist',
  async (_, { dispatch, getState, rejectWithValue }) => {
    try {
      const body = { ...linkedStores(getState()), isNewVersionWithoutSavingsSurvey: true }
      return await sendOnce({
        send: async () => (await apiClient.post('/datalink/activate', body, { schema: ActivationAnswer })).data,
        find: async () => (await dispatch(readLevel())) ?? undefined,
      })
    } catch (failure) {
      const rejection = activationFailure(failure)
      // The rejection hides the card. The status brings it back, also when the call has arrived twice and worked once.
      if (rejection.pointsAwarded === 0) void dispatch(fresh(getActiveChecklist()))
      return rejectWithValue(rejection)
    }
  },
  { condition: unlessRunning('activateFirstChecklist'), changesBalance: true, outdates: () => [getActiveChecklist] },
)

/** Skipped while it runs. */
export const claimBonusForChecklist = createAppAsyncThunk<
  LevelBonusAnswer,
  { isNewVersionWithoutSavingsSurvey: boolean }
>(
  'claimBonusForChecklist',
  async ({ isNewVersionWithoutSavingsSurvey }, { dispatch, getState, rejectWithValue }) => {
    const completedLevel = getState().dataLinkChecklist.activeCheckList
    try {
      const body = { ...linkedStores(getState()), isNewVersionWithoutSavingsSurvey }
      return await sendOnce<LevelBonusAnswer>({
        send: async () => (await apiClient.post('/datalink/claimBonus', body, { schema: LevelBonusAnswer })).data,
        find: async () => {
          const newLevel = await dispatch(readLevel())
          const hasMovedOn = completedLevel && newLevel?.level !== completedLevel.level
          return hasMovedOn ? { completedLevel, newLevel } : undefined
        },
      })
    } catch {
      // The bonus may have been paid earlier; in that case the next level has begun.
      void dispatch(fresh(getActiveChecklist()))
      return rejectWithValue('unknown')
    }
  },
  { condition: unlessRunning('claimBonusForChecklist'), changesBalance: true, outdates: () => [getActiveChecklist] },
)

const markLinked = (type: string, path: string, report: 'amazonLink' | 'walmartLink') =>
  createAppAsyncThunk(type, async (_, { dispatch, getState }) => {
    const isLate = findOwed(getState(), { report }) !== undefined
    const send = () => apiClient.post(path, undefined, { repeatable: true })
    try {
      await dispatch(untilAnswered({ report }, { send }))
    } catch {
      return
    }
    // The challenge may have been read without this link.
    if (isLate) void dispatch(fresh(getActiveChecklist()))
  })

export const markAmazonRetailerLinkedForDataLinkChecklist = markLinked(
  'markAmazonRetailerLinkedForDataLinkChecklist',
  '/datalink/markAmazonLinkAsComplete',
  'amazonLink',
)

export const markWalmartRetailerLinkedForDataLinkChecklist = markLinked(
  'markWalmartRetailerLinkedForDataLinkChecklist',
  '/datalink/markWalmartLinkAsComplete',
  'walmartLink',
)
