import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { SurveyEnding } from '../../api/records/owed'
import type { TaskRecord } from '../../api/records/task'
import { haptic } from '../../native/Haptics'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { endingOf } from '../../store/owed/owedRules'
import { surveyAnswered } from '../../store/owed/owedSection'
import { fetchSpotlightFeatures } from '../../store/spotlight/spotlightOperations'
import { claimTask, claimTaskScreenedOut } from '../../store/task/taskOperations'
import { flashFailure } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'

const SPOTLIGHT_TIMEOUT = 3 * SECOND

type Claim =
  { status: 'open' | 'resuming' | 'sending' | 'failed' | 'retrying' } | { status: SurveyEnding; points: number }

/**
 * Claims a survey task for the first ending that its page reports. `retry` sends the same claim again. If an earlier
 * claim has failed, the survey is not shown again ("resuming").
 */
export function useSurveyClaim(task: TaskRecord, onAlreadyClaimed: () => void) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const [earlier] = useState(() => endingOf(store.getState(), task.id))
  const [claim, setClaim] = useState<Claim>({ status: earlier ? 'resuming' : 'open' })
  const reported = useRef(earlier)

  function track(ending: SurveyEnding, points: number) {
    const { typeformURL, aiSurveyURL } = task.Survey ?? {}
    if (ending === 'submitted') {
      analytics.trackWithProperties('Complete Survey', { taskId: task.id, surveyURL: typeformURL || aiSurveyURL })
    } else {
      const properties = { taskId: task.id, surveyURL: aiSurveyURL, screenoutAmount: points }
      analytics.trackWithProperties('[AI Survey] Screened Out', properties)
    }
  }

  const show = (next?: Claim) => next && setClaim(next)

  /** Resolves with what the page shows next, unless it closes. */
  async function send(ending: SurveyEnding): Promise<Claim | undefined> {
    const same = sameUser()
    try {
      const { amount } = await (
        ending === 'submitted' ? dispatch(claimTask(task)) : dispatch(claimTaskScreenedOut(task))
      ).unwrap()
      await waitAtMost(SPOTLIGHT_TIMEOUT, dispatch(fetchSpotlightFeatures()))
      if (!same()) return
      track(ending, amount)
      return { status: ending, points: amount }
    } catch (failure) {
      if (!same()) return
      if (wasSkipped(failure)) return void onAlreadyClaimed()
      // The page was left while the claim ran, and its points were shown at once.
      if (!navigation.isFocused()) flashFailure()
      return { status: 'failed' }
    }
  }

  const resume = useEffectEvent(send)
  useEffect(() => {
    if (earlier) void resume(earlier).then(show)
  }, [earlier])

  useEffect(() => {
    if ('points' in claim) haptic('medium')
  }, [claim])

  return {
    claim,
    report(ending: SurveyEnding) {
      const { id: userId } = store.getState().auth.currentUser
      if (reported.current || userId === null) return
      reported.current = ending
      dispatch(surveyAnswered({ userId, taskId: task.id, ending }))
      setClaim({ status: 'sending' })
      void send(ending).then(show)
    },
    async retry() {
      setClaim({ status: 'retrying' })
      if (reported.current) show(await send(reported.current))
    },
  }
}
