import type { Unsubscribe } from '../../../native/nativeModule'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { postOpenRefusals } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { MINUTE, SECOND } from '../../../utils/time'

const LONGEST_GAP = 5 * MINUTE

/** Posts the refusals that the server has not recorded, with growing gaps, until the returned function is called. */
export const keepPostingRefusals = (): AppThunk<Unsubscribe> => (dispatch) => {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isStopped = false

  function postAfter(gap: number) {
    timer = setTimeout(async () => {
      await dispatch(postOpenRefusals())
      if (!isStopped) postAfter(Math.min(2 * gap, LONGEST_GAP))
    }, gap)
  }

  postAfter(5 * SECOND)
  return () => {
    isStopped = true
    clearTimeout(timer)
  }
}
