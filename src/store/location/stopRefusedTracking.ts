import { stopLocationServices } from '../../analytics/stopLocationServices'
import { askGate, type GateAnswer } from '../dataGate/dataGateRules'
import type { AppStore } from '../store'
import { startLocationTracking } from './locationTracking'

/**
 * Stops the detection of visits and the location offers as soon as the gate refuses them. Both outlive the app, so this
 * includes what an earlier run has started. Once the same user has allowed it, the detection of visits starts again; the
 * offers do at the next check of the status.
 */
export function stopRefusedTracking({ dispatch, getState, subscribe }: AppStore) {
  let userId = getState().auth.currentUser.id
  let answer: GateAnswer | undefined
  let isRefused = false

  function check() {
    const [before, { id }] = [answer, getState().auth.currentUser]
    answer = askGate(getState(), 'visits', { userId, hasActivated: true })
    if (answer === 'no' && before !== 'no') stopLocationServices()
    if (answer === 'yes' && isRefused) void dispatch(startLocationTracking())
    // A consent that is granted before the others have been read is "notYet" at first.
    if (answer !== 'notYet') isRefused = answer === 'no' && id !== null && id === userId
    userId = id
  }

  check()
  subscribe(check)
}
