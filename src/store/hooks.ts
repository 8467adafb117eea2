import type { Store } from '@reduxjs/toolkit'
import { useDispatch, useSelector, useStore } from 'react-redux'
import type { AppDispatch } from './createAppAsyncThunk'
import type { RootState } from './rootReducer'

export const useAppDispatch = useDispatch.withTypes<AppDispatch>()
export const useAppSelector = useSelector.withTypes<RootState>()

/** For a handler that must read the state of its own moment, without drawing again on every change. */
export const useAppStore = useStore.withTypes<Store<RootState>>()
