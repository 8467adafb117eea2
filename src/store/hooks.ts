import type { Store } from '@reduxjs/toolkit'
import { useDispatch, useSelector, useStore } from 'react-redux'
import type { AppDispatch } from './createAppAsyncThunk'
import { hasRead } from './pendingRequests/pendingRequestsRules'
import { amountOf, type RewardAction } from './pointsSystem/pointsSystemRules'
import type { RootState } from './rootReducer'

export const useAppDispatch = useDispatch.withTypes<AppDispatch>()
export const useAppSelector = useSelector.withTypes<RootState>()

/** For handlers that read the current state without re-rendering on every change. */
export const useAppStore = useStore.withTypes<Store<RootState>>()

/** Whether one of these operations has succeeded for this user. Until then an empty list does not mean "none". */
export const useHasRead = (...operations: { typePrefix: string }[]) =>
  useAppSelector((state) => hasRead(state, ...operations))

/** An amount of the points table; undefined until the table has been read, which is not the same as 0. */
export const useAmount = (action: RewardAction) => useAppSelector((state) => amountOf(state, action))
