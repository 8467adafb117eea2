import { describeFailure } from '../api/ApiError'
import { SecurityCheck } from '../native/SecurityCheck'
import { sameUser } from '../utils/sameUser'
import { analytics } from './analytics'

async function check(detect: keyof SecurityCheck, foundEvent: string, failedEvent: string) {
  const same = sameUser()
  try {
    const isFound = await SecurityCheck[detect]()
    if (isFound && same()) analytics.track(foundEvent)
    return isFound
  } catch (failure) {
    if (same()) analytics.trackWithProperties(failedEvent, { error: describeFailure(failure) })
    return undefined
  }
}

/** Undefined when the check failed. */
export const checkVPN = () => check('detectVPN', '[SecurityCheck] VPN Connected', '[SecurityCheck] VPN Check Error')

/** Undefined when the check failed. */
export const checkProxy = () =>
  check('detectProxy', '[SecurityCheck] Proxy Connection', '[SecurityCheck] Proxy Connection Error')
