import { StackActions } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { closeFlow, useStack, whenInFront, type Destination } from '../../../hooks/navigation'
import { outcomeOfRun } from '../../../hooks/retailers/waitingRuns'
import type { RunOutcome } from '../../../store/linkedAccount/runOutcome'

/** Moves a waiting page on when its run has ended, as soon as the page is in front. */
export function useRunOutcome(runId: number, resultPageOf: (outcome: RunOutcome) => Destination) {
  const stack = useStack()

  function stepAfter(outcome: RunOutcome) {
    if (outcome.end === 'cancelled') return stack.goBack
    if (outcome.end === 'abandoned') return () => closeFlow(stack)
    const [name, params] = resultPageOf(outcome)
    return () => stack.dispatch(StackActions.replace(name, params))
  }
  const moveOn = useEffectEvent((outcome: RunOutcome) => whenInFront(stack, stepAfter(outcome)))

  useEffect(() => {
    let isWaiting = true
    void outcomeOfRun(runId)?.then((outcome) => isWaiting && moveOn(outcome))
    return () => {
      isWaiting = false
    }
  }, [runId])
}
