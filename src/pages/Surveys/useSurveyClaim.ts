import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { TaskRecord } from '../../api/records/task'
import { haptic } from '../../native/Haptics'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import { useAppDispatch } from '../../store/hooks'
import { fetchSpotlightFeatures } from '../../store/spotlight/spotlightOperations'
import { claimTask, claimTaskScreenedOut } from '../../store/task/taskOperations'
import { flashFailure } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'

const SPOTLIGHT_TIMEOUT = 3 * SECOND

type Ending = 'submitted' | 'screenedOut'
type Claim = { status: 'open' | 'sending' | 'failed' | 'retrying' } | { status: Ending; points: number }

/** Claims a survey task for the first ending that its page reports. `retry` sends the same claim again. */
export function useSurveyClaim(task: TaskRecord, onAlreadyClaimed: () => void) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const [claim, setClaim] = useState<Claim>({ status: 'open' })
  const reported = useRef<Ending>(undefined)

  function track(ending: Ending, points: number) {
    const { typeformURL, aiSurveyURL } = task.Survey ?? {}
    if (ending === 'submitted') {
      analytics.trackWithProperties('Complete Survey', { taskId: task.id, surveyURL: typeformURL || aiSurveyURL })
    } else {
      const properties = { taskId: task.id, surveyURL: aiSurveyURL, screenoutAmount: points }
      analytics.trackWithProperties('[AI Survey] Screened Out', properties)
    }
  }

  async function send(ending: Ending) {
    const same = sameUser()
    try {
      const { amount } = await (
        ending === 'submitted' ? dispatch(claimTask(task)) : dispatch(claimTaskScreenedOut(task))
      ).unwrap()
      await waitAtMost(SPOTLIGHT_TIMEOUT, dispatch(fetchSpotlightFeatures()))
      if (!same()) return
      track(ending, amount)
      setClaim({ status: ending, points: amount })
    } catch (failure) {
      if (!same()) return
      if (wasSkipped(failure)) return onAlreadyClaimed()
      setClaim({ status: 'failed' })
      // The page was left while the claim ran, and its points were shown at once.
      if (!navigation.isFocused()) flashFailure()
    }
  }

  useEffect(() => {
    if ('points' in claim) haptic('medium')
  }, [claim])

  return {
    claim,
    report(ending: Ending) {
      if (reported.current) return
      reported.current = ending
      setClaim({ status: 'sending' })
      void send(ending)
    },
    async retry() {
      setClaim({ status: 'retrying' })
      if (reported.current) await send(reported.current)
    },
  }
}
