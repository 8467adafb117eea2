import { createSlice, type Reducer } from '@reduxjs/toolkit'

/**
 * `createSlice` that ignores Redux's init actions. A section's first action loads the modules of every operation it
 * listens to, and the launch screen needs none of them.
 */
export const createSection: typeof createSlice = (options) => {
  const slice = createSlice(options)
  const { initialState } = options
  const initial = () => (initialState instanceof Function ? initialState() : initialState)
  const reducer: Reducer = (state = initial(), action) =>
    action.type.startsWith('@@redux/') ? state : slice.reducer(state, action)
  return { ...slice, reducer }
}
