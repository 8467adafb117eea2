import type { Reducer } from '@reduxjs/toolkit'
import type { AppControls } from '../../api/records/appControls'
import { createSection } from '../createSection'
import { getAppControls } from './zuviOperations'

export type ZuviState = { controls: AppControls }

const initialState: ZuviState = { controls: {} }

const section = createSection({
  name: 'zuvi',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getAppControls.fulfilled, (_, { payload: controls }) => ({ controls }))
  },
})

export const zuviReducer: Reducer<ZuviState> = section.reducer
