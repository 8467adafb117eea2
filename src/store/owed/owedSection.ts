import { isAnyOf, type PayloadAction, type Reducer } from '@reduxjs/toolkit'
import type { AnsweredSurvey, Owed } from '../../api/records/owed'
import { deleteAccount } from '../auth/authOperations'
import { createSection } from '../createSection'
import { claimTask, claimTaskScreenedOut } from '../task/taskOperations'
import { isSame, takesPlaceOf } from './owedRules'
import { becameOwed, reportAnswered } from './untilAnswered'

export type OwedState = {
  /** Each entry stays until the server has answered it, over restarts and log-outs, and is sent for its person only. */
  list: Owed[]
  /** Kept as long, but claimed only by a press. */
  surveys: AnsweredSurvey[]
  /** Whose reward for their data preferences the server has paid or refused. */
  dataRewards: number[]
}

const initialState: OwedState = { list: [], surveys: [], dataRewards: [] }

const without = (list: Owed[], owed: Owed, isMeant = isSame) =>
  list.filter((entry) => entry.userId !== owed.userId || !isMeant(owed, entry))

const section = createSection({
  name: 'owed',
  initialState,
  reducers: {
    surveyAnswered({ surveys }, { payload: survey }: PayloadAction<AnsweredSurvey>) {
      if (!surveys.some(({ taskId }) => taskId === survey.taskId)) surveys.push(survey)
    },
  },
  extraReducers(builder) {
    builder.addCase(becameOwed, (state, { payload: owed }) => {
      state.list = [...without(state.list, owed, takesPlaceOf), owed]
    })
    builder.addCase(reportAnswered, (state, { payload: owed }) => {
      state.list = without(state.list, owed)
      if (owed.report === 'dataReward' && !state.dataRewards.includes(owed.userId)) state.dataRewards.push(owed.userId)
    })
    builder.addCase(deleteAccount.fulfilled, ({ list, surveys, dataRewards }, { payload: userId }) => ({
      list: list.filter((entry) => entry.userId !== userId),
      surveys: surveys.filter((survey) => survey.userId !== userId),
      dataRewards: dataRewards.filter((id) => id !== userId),
    }))
    builder.addMatcher(isAnyOf(claimTask.fulfilled, claimTaskScreenedOut.fulfilled), (state, { payload: { id } }) => {
      state.surveys = state.surveys.filter(({ taskId }) => taskId !== id)
    })
  },
})

export const { surveyAnswered } = section.actions

export const owedReducer: Reducer<OwedState> = section.reducer
