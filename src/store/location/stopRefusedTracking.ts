import { askGate, type GateAnswer } from '../dataGate/dataGateRules'
import type { AppStore } from '../store'
import { startLocationTracking, stopLocationTracking } from './locationTracking'

/**
 * Stops the detection of visits as soon as the gate refuses it, and starts it again once the same user has allowed it.
 * It outlives the app, so this includes what an earlier run has started. The location-offers service cannot be stopped.
 */
export function stopRefusedTracking({ dispatch, getState, subscribe }: AppStore) {
  let userId = getState().auth.currentUser.id
  let answer: GateAnswer | undefined
  let isRefused = false

  function check() {
    const [before, { id }] = [answer, getState().auth.currentUser]
    answer = askGate(getState(), 'visits', { userId, hasActivated: true })
    if (answer === 'no' && before !== 'no') void stopLocationTracking()
    if (answer === 'yes' && isRefused) void dispatch(startLocationTracking())
    // A consent that is granted before the others have been read is "notYet" at first.
    if (answer !== 'notYet') isRefused = answer === 'no' && id !== null && id === userId
    userId = id
  }

  check()
  subscribe(check)
}
