import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { SurveyEnding } from '../../api/records/owed'
import type { TaskRecord } from '../../api/records/task'
import { haptic } from '../../native/Haptics'
import { wasSkipped, type AppThunk } from '../../store/createAppAsyncThunk'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { endingOf } from '../../store/owed/owedRules'
import { surveyAnswered } from '../../store/owed/owedSection'
import { fetchSpotlightFeatures } from '../../store/spotlight/spotlightOperations'
import { claimTask, claimTaskScreenedOut } from '../../store/task/taskOperations'
import { GENERAL_FAILURE, showFlash } from '../../utils/flash'
import { isRecord } from '../../utils/records'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { readWithin } from '../../utils/timeouts'
import { UNCONFIRMED } from '../Claims/shared/unconfirmed'

const SPOTLIGHT_TIMEOUT = 3 * SECOND

function trackEnding({ id: taskId, Survey }: TaskRecord, ending: SurveyEnding, points: number) {
  const { typeformURL, aiSurveyURL } = Survey ?? {}
  if (ending === 'submitted') {
    analytics.trackWithProperties('Complete Survey', { taskId, surveyURL: typeformURL || aiSurveyURL })
  } else {
    const properties = { taskId, surveyURL: aiSurveyURL, screenoutAmount: points }
    analytics.trackWithProperties('[AI Survey] Screened Out', properties)
  }
}

/** Resolves with the points that the task has paid. The survey's end is tracked with its first claim, paid or not. */
const claimSurvey =
  (task: TaskRecord, ending: SurveyEnding, isFirst: boolean): AppThunk<Promise<number>> =>
  async (dispatch) => {
    const claim = ending === 'submitted' ? dispatch(claimTask(task)) : dispatch(claimTaskScreenedOut(task))
    const { payload } = await claim
    if (payload && isFirst) trackEnding(task, ending, payload.amount)
    const { amount: points } = await claim.unwrap()
    await readWithin(SPOTLIGHT_TIMEOUT, dispatch(fetchSpotlightFeatures()))
    return points
  }

type Claim =
  | { status: 'open' | 'resuming' | 'sending' }
  | { status: 'failed'; message: string }
  | { status: SurveyEnding; points: number }

/** Both claims say whether they were really refused. */
const messageFor = (failure: unknown) =>
  isRecord(failure) && failure.isRefused === false ? UNCONFIRMED : GENERAL_FAILURE

/**
 * Claims a survey task for the first ending that its page reports. An ending that an earlier visit could not claim is
 * claimed at once ("resuming"), and the survey is not shown again.
 */
export function useSurveyClaim(task: TaskRecord, onAlreadyClaimed: () => void) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const [earlier] = useState(() => endingOf(store.getState(), task.id))
  const reported = useRef(earlier)
  const [claim, setClaim] = useState<Claim>({ status: earlier ? 'resuming' : 'open' })

  function send(ending: SurveyEnding, isFirst = false) {
    const same = sameUser()
    function onFailure(failure: unknown) {
      if (!same()) return
      if (wasSkipped(failure)) return onAlreadyClaimed()
      const message = messageFor(failure)
      // The page was left while the claim ran, and its points were shown at once.
      if (!navigation.isFocused()) showFlash({ message, type: message === UNCONFIRMED ? 'default' : 'danger' })
      setClaim({ status: 'failed', message })
    }
    return dispatch(claimSurvey(task, ending, isFirst)).then(
      (points) => setClaim({ status: ending, points }),
      onFailure,
    )
  }

  const resume = useEffectEvent(send)
  useEffect(() => {
    if (earlier) void resume(earlier)
  }, [earlier])

  useEffect(() => {
    if ('points' in claim) haptic('medium')
  }, [claim])

  function report(ending: SurveyEnding) {
    const { id: userId } = store.getState().auth.currentUser
    if (reported.current || userId === null) return
    reported.current = ending
    dispatch(surveyAnswered({ userId, taskId: task.id, ending }))
    setClaim({ status: 'sending' })
    void send(ending, true)
  }

  return { claim, report, retry: () => reported.current && send(reported.current) }
}
