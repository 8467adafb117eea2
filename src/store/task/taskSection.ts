import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type TaskState = Record<string, never>

const initialState: TaskState = {}

const section = createSlice({ name: 'task', initialState, reducers: {} })

export const taskReducer: Reducer<TaskState> = section.reducer
