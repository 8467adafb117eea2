import { askGate, type GateAnswer } from '../dataGate/dataGateRules'
import type { AppStore } from '../store'
import { startLocationTracking, stopLocationTracking } from './locationTracking'

/**
 * Stops the detection of visits as soon as the gate refuses it, and starts it again when the gate opens again. It
 * outlives the app, so this includes what an earlier run has started. The location-offers service cannot be stopped.
 */
export function stopRefusedTracking({ dispatch, getState, subscribe }: AppStore) {
  let userId = getState().auth.currentUser.id
  let answer: GateAnswer | undefined

  function check() {
    const before = answer
    answer = askGate(getState(), 'visits', { userId, hasActivated: true })
    if (answer === 'no' && before !== 'no') void stopLocationTracking()
    if (answer === 'yes' && before === 'no') void dispatch(startLocationTracking())
    userId = getState().auth.currentUser.id
  }

  check()
  subscribe(check)
}
