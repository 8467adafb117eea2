import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type VideoState = Record<string, never>

const initialState: VideoState = {}

const section = createSlice({ name: 'video', initialState, reducers: {} })

export const videoReducer: Reducer<VideoState> = section.reducer
