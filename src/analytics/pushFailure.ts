import { describeFailure } from '../api/ApiError'
import { analytics } from './analytics'

/** The error events of push notifications carry the failure as JSON in `msg`. */
export const trackPushFailure = (event: string, failure: unknown) =>
  analytics.trackWithProperties(event, { msg: JSON.stringify(describeFailure(failure)) })
