import type { Reducer } from '@reduxjs/toolkit'
import type { UserAttributes } from '../../api/records/userAttributes'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { getUserAttributes } from './userAttributesOperations'

export type UserAttributesState = UserAttributes

const initialState: UserAttributesState = {}

const section = createSection({
  name: 'userAttributeSlice',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getUserAttributes.fulfilled, (held, { payload: fetched }) => {
      const hasFailed = Object.keys(fetched).length === 0
      return hasFailed ? held : keepIfEqual(held, fetched)
    })
  },
})

export const userAttributesReducer: Reducer<UserAttributesState> = section.reducer
