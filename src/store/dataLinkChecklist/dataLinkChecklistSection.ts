import type { Reducer } from '@reduxjs/toolkit'
import type { DataLinkLevel, LevelPoints } from '../../api/records/checklist'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { activateFirstChecklist, claimBonusForChecklist, getActiveChecklist } from './dataLinkChecklistOperations'

type RequestStatus = 'NOT_STARTED' | 'IN_PROGRESS' | 'SUCCESS' | 'ERROR'

export type DataLinkChecklistState = {
  showDataLinkChecklistExperience: boolean
  activeChecklistRequestStatus: RequestStatus
  activateFirstChecklistRequestStatus: RequestStatus
  levelPoints: LevelPoints
  /** None before Level 1 is unlocked and after the last level. */
  activeCheckList?: DataLinkLevel | null
}

const initialState: DataLinkChecklistState = {
  showDataLinkChecklistExperience: false,
  activeChecklistRequestStatus: 'NOT_STARTED',
  activateFirstChecklistRequestStatus: 'NOT_STARTED',
  levelPoints: { 1: 100, 2: 200, 3: 300 },
}

function moveTo(state: DataLinkChecklistState, level: DataLinkLevel | null) {
  state.activeCheckList = level
  state.showDataLinkChecklistExperience = level !== null
}

const section = createSection({
  name: 'dataLinkChecklist',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getActiveChecklist.pending, (state) => {
      state.activeChecklistRequestStatus = 'IN_PROGRESS'
    })
    builder.addCase(getActiveChecklist.rejected, (state) => {
      state.activeChecklistRequestStatus = 'ERROR'
    })
    builder.addCase(getActiveChecklist.fulfilled, (state, { payload }) => {
      state.activeChecklistRequestStatus = 'SUCCESS'
      state.activeCheckList = keepIfEqual(state.activeCheckList, payload.activeUserDataLinkLevel)
      state.showDataLinkChecklistExperience = payload.showDataLinkChecklistExperience
      if (payload.levelPoints) state.levelPoints = keepIfEqual(state.levelPoints, payload.levelPoints)
    })

    builder.addCase(activateFirstChecklist.pending, (state) => {
      state.activateFirstChecklistRequestStatus = 'IN_PROGRESS'
    })
    builder.addCase(activateFirstChecklist.rejected, () => ({
      ...initialState,
      activateFirstChecklistRequestStatus: 'ERROR' as const,
    }))
    builder.addCase(activateFirstChecklist.fulfilled, (state, { payload: level }) => {
      moveTo(state, level)
      state.activateFirstChecklistRequestStatus = 'SUCCESS'
    })

    builder.addCase(claimBonusForChecklist.fulfilled, (state, { payload }) => moveTo(state, payload.newLevel))
  },
})

export const dataLinkChecklistReducer: Reducer<DataLinkChecklistState> = section.reducer
