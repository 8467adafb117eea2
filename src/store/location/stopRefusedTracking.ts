import type { Store } from '@reduxjs/toolkit'
import { askGate, type GateAnswer } from '../dataGate/dataGateRules'
import type { RootState } from '../rootReducer'
import { stopLocationTracking } from './locationTracking'

/**
 * Stops the detection of visits as soon as the gate refuses it. It outlives the app, so this includes what an earlier
 * run has started. The location-offers service has no call that stops it.
 */
export function stopRefusedTracking({ getState, subscribe }: Store<RootState>) {
  let userId = getState().auth.currentUser.id
  let answer: GateAnswer | undefined

  function check() {
    const before = answer
    answer = askGate(getState(), 'visits', { userId, hasActivated: true })
    if (answer === 'no' && before !== 'no') void stopLocationTracking()
    userId = getState().auth.currentUser.id
  }

  check()
  subscribe(check)
}
