import { useEffect, useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { configureRover } from '../../../store/linkedAccount/rover/roverSession'
import { forSameUser, sameUser } from '../../../utils/sameUser'

const startBackfill =
  (userId: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const same = sameUser()
    const track = (event: string, properties?: object) =>
      same() && analytics.trackWithProperties(`[RoverBackfillContainer] ${event}`, { userId, ...properties })
    try {
      // At a first sign-in, the store knows Rover's merchants only after this.
      await forSameUser(dispatch(configureRover()))
      // Loaded on demand to keep it out of the launch script.
      const backfill = await forSameUser(import('../../../store/linkedAccount/backfill/RoverBackfillManager'))
      await dispatch(backfill.runRoverBackfill())
      track('Execution Completed')
    } catch (failure) {
      track('Execution Failed', { error: messageOf(failure) || 'Unknown error' })
    }
  }

/** Starts the backfill once per signed-in user, as soon as the experiments are known. */
export function RoverBackfillContainer() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const hasExperiments = useAppSelector((state) => Object.keys(state.experiment.experimentsV2).length > 0)
  const startedFor = useRef<number | null>(null)

  useEffect(() => {
    if (userId === null) startedFor.current = null
    if (userId === null || !hasExperiments || startedFor.current === userId) return
    startedFor.current = userId
    void dispatch(startBackfill(userId))
  }, [dispatch, userId, hasExperiments])

  return null
}
