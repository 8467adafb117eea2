import type { Reducer } from '@reduxjs/toolkit'
import { INITIAL_POINTS_MAP } from '../../api/records/defaults'
import type { PointsSystemMap } from '../../api/records/pointsSystem'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { getPointsSystemMap } from './pointsSystemOperations'

export type PointsSystemState = { pointsSystemMap: PointsSystemMap }

const initialState: PointsSystemState = { pointsSystemMap: INITIAL_POINTS_MAP }

const section = createSection({
  name: 'pointsSystem',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getPointsSystemMap.fulfilled, (state, { payload }) => {
      state.pointsSystemMap = keepIfEqual(state.pointsSystemMap, payload)
    })
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const pointsSystemReducer: Reducer<PointsSystemState> = section.reducer
