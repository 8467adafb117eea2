import { useEffect } from 'react'
import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { config } from '../../../api/config'
import { TapSdkAdapter } from '../../../native/TapResearch'
import { getCurrentUser } from '../../../store/auth/authOperations'
import { fresh } from '../../../store/freshFetch'
import { useAppDispatch } from '../../../store/hooks'
import { usePartnerUserId } from '../usePartnerUserId'

// Rewards reach our server from the partner. The SDK still expects a handler for each of its events.
const ignore = () => {}

/** Starts the SDK for each user who signs in, and renders the view that hosts its content. */
export function TapResearchHost({ onReady }: { onReady: () => void }) {
  const dispatch = useAppDispatch()
  const userId = usePartnerUserId()
  const { TapSdkUI } = TapSdkAdapter.views

  useEffect(() => {
    const token = config.TAP_RESEARCH_TOKEN
    if (userId && token) void guarded('startTapResearch', () => TapSdkAdapter.initializeSdk(token, userId, {}, false))
  }, [userId])

  function onContentDismissed() {
    analytics.track('TapResearch Closed')
    if (userId) void dispatch(fresh(getCurrentUser()))
  }

  return (
    <TapSdkUI
      onContentShown={() => analytics.track('TapResearch Opened')}
      onContentDismissed={onContentDismissed}
      onTapResearchSdkReady={onReady}
      onDidReceiveRewards={ignore}
      onDidReceiveQQResponse={ignore}
      onDidReceiveError={ignore}
    />
  )
}
