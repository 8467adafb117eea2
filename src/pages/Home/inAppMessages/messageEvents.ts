import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { CustomerIO, type InAppMessageEvent } from '../../../native/CustomerIO'
import type { AppDispatch } from '../../../store/createAppAsyncThunk'
import { fetchFeatures, saveUserFeatureInteraction } from '../../../store/feature/featureOperations'
import { forSameUser } from '../../../utils/sameUser'
import { debounce } from './debounce'

/** The buttons of a feature form name their feature after one of these. The first that fits counts. */
const FORM_ANSWERS = [
  { pattern: /requeue-(.+)/s, interaction: 'FEATURE_FORM_NOT_YET', event: 'FeatureFormNotYet' },
  { pattern: /not-interested-(.+)/s, interaction: 'FEATURE_FORM_NOT_INTERESTED', event: 'FeatureFormNotInterested' },
] as const

export function formAnswerOf(actionName = '') {
  for (const { pattern, ...answer } of FORM_ANSWERS) {
    const feature = pattern.exec(actionName)?.[1]
    if (feature) return { ...answer, feature }
  }
}

/** Of events that follow each other within 300 ms, only the last is reported. */
export function messageListener(dispatch: AppDispatch) {
  const track = debounce(analytics.trackWithProperties, 300)

  function dismiss(name: string, event: InAppMessageEvent) {
    track(name, event)
    CustomerIO.dismissMessage()
  }

  async function takeAction(event: InAppMessageEvent) {
    track('InAppMessageActionTaken', event)
    const answer = formAnswerOf(event.actionName)
    if (!answer) return
    await forSameUser(saveUserFeatureInteraction(answer.feature, answer.interaction))
    track(answer.event, { feature: answer.feature })
    await dispatch(fetchFeatures())
  }

  function handle(event: InAppMessageEvent) {
    switch (event.eventType) {
      case 'messageShown':
        return track('InAppMessageShown', event)
      case 'messageDismissed':
        return dismiss('InAppMessageDismissed', event)
      case 'errorWithMessage':
        return event.messageId && dismiss('InAppMessageError', event)
      case 'messageActionTaken':
        return takeAction(event)
    }
  }

  return (event: InAppMessageEvent) => void guarded('handleInAppMessage', () => handle(event))
}
