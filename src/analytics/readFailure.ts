import { isRepeat } from '../api/apiClient'
import { sameUser } from '../utils/sameUser'
import { analytics } from './analytics'

/**
 * Call it before an `await`. The function that it returns tracks the failure of a read, but not of its automatic
 * repeats, and not after a log-out.
 */
export function readFailureTracker() {
  const isFirst = !isRepeat()
  const same = sameUser()
  return (event: string, properties: Record<string, unknown>) => {
    if (isFirst && same()) analytics.trackWithProperties(event, properties)
  }
}
