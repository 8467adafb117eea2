import { StackActions, useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { closeFlow, useStack, type Destination } from '../../../hooks/navigation'
import { outcomeOfRun } from '../../../hooks/retailers/waitingRuns'
import type { RunOutcome } from '../../../store/linkedAccount/runOutcome'

/**
 * Moves a waiting page on when its run has ended. The result page for a success or a failure replaces it, even while
 * another page covers it. Leaving waits until it is in front, so that no other page is closed.
 */
export function useRunOutcome(runId: number, resultPageOf: (outcome: RunOutcome) => Destination) {
  const stack = useStack()
  const isInFront = useIsFocused()
  const [leaving, setLeaving] = useState<{ runId: number; end: RunOutcome['end'] }>()

  const moveOn = useEffectEvent((outcome: RunOutcome) => {
    if (outcome.end === 'cancelled' || outcome.end === 'abandoned') return setLeaving({ runId, end: outcome.end })
    const [name, params] = resultPageOf(outcome)
    // Without a target, the stack would replace its top page.
    stack.dispatch({ ...StackActions.replace(name, params), target: stack.getState().key })
  })

  useEffect(() => {
    let isWaiting = true
    void outcomeOfRun(runId)?.then((outcome) => isWaiting && moveOn(outcome))
    return () => {
      isWaiting = false
    }
  }, [runId])

  const end = leaving?.runId === runId && isInFront ? leaving.end : undefined
  useEffect(() => {
    if (end === 'cancelled') stack.goBack()
    if (end === 'abandoned') closeFlow(stack)
  }, [end, stack])
}
