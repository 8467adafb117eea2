import type { Reducer } from '@reduxjs/toolkit'
import type { Owed } from '../../api/records/owed'
import { deleteAccount } from '../auth/authOperations'
import { createSection } from '../createSection'
import { isSame } from './owedRules'
import { becameOwed, reportAnswered } from './untilAnswered'

/** Each entry stays until the server has answered it, over restarts and log-outs, and is sent for its person only. */
export type OwedState = { list: Owed[] }

const initialState: OwedState = { list: [] }

const without = (list: Owed[], owed: Owed) =>
  list.filter((entry) => entry.userId !== owed.userId || !isSame(entry, owed))

const section = createSection({
  name: 'owed',
  initialState,
  reducers: {},
  extraReducers(builder) {
    // It takes the place of the one from an earlier week.
    builder.addCase(becameOwed, ({ list }, { payload: owed }) => ({ list: [...without(list, owed), owed] }))
    builder.addCase(reportAnswered, ({ list }, { payload: { owed } }) => ({ list: without(list, owed) }))
    builder.addCase(deleteAccount.fulfilled, ({ list }, { payload: userId }) => ({
      list: list.filter((entry) => entry.userId !== userId),
    }))
  },
})

export const owedReducer: Reducer<OwedState> = section.reducer
