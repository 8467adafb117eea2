import { useNavigation } from '@react-navigation/native'
import { useContext } from 'react'
import { analytics } from '../../analytics/analytics'
import { useRetailerErrorNavigation } from '../../hooks/retailers/useRetailerErrorNavigation'
import { haptic } from '../../native/Haptics'
import { FIX_CLICKED } from '../Connections/shared/repairs'
import { usePendingConnectionsDrawer } from '../Connections/shared/usePendingConnectionsDrawer'
import { RewardedVideoContext, RewardedVideoPlacement } from '../RewardedVideo/shared/RewardedVideoContext'
import { errorProperties, isRepair } from './deckRules'
import type { StackedClaim } from './stackedClaim'
import { useChunkSyncClaim } from './useChunkSyncClaim'
import { useClaimHandler } from './useClaimHandler'

/** The action button's handler for the top card. Removing or hiding the card is up to the deck. */
export function useClaimAction(claim: StackedClaim | undefined) {
  const { navigate } = useNavigation()
  const { handleClaimed } = useClaimHandler()
  const { isBlocked, startChunkSync } = useChunkSyncClaim(claim)
  const retailerId = claim && 'retailerId' in claim ? claim.retailerId : ''
  const { handleNavigation: repairRetailer } = useRetailerErrorNavigation({ retailerId })
  const { openDrawer } = usePendingConnectionsDrawer()
  const { showRewardedVideo } = useContext(RewardedVideoContext)

  function act() {
    if (!claim) return
    if (isRepair(claim)) analytics.trackWithProperties(FIX_CLICKED, errorProperties(claim))

    switch (claim.type) {
      case 'STANDARD':
        haptic('light')
        return handleClaimed(claim.task)
      case 'RETAILER_ERROR':
      case 'RETAILER_WEEKLY_ERROR_FIX_CLAIM':
        haptic('light')
        return repairRetailer()
      case 'CHUNK_SYNC':
        haptic('light')
        return startChunkSync()
      case 'LOCATION_VIDEO':
        haptic('light')
        // The visit is consumed, and its card removed, only when the video's reward arrives.
        return showRewardedVideo(RewardedVideoPlacement.LOCATION_REWARD)
      case 'CONSOLIDATED_CONNECTION_ERROR':
        haptic('light')
        return openDrawer(claim.connectionErrors)
      case 'APP_REVIEW':
        return navigate('AppReviewSurvey')
      case 'DATA_PERMISSIONS':
        return navigate('DataDividends')
      case 'LOCATION_ACTIVATION_ERROR':
        return navigate('LocationRewardsStatus')
      case 'HEALTH_ERROR':
        return navigate('AppleHealth', { screen: 'AppleHealthAccountDetails' })
      case 'GOOGLE_FIT_ERROR':
        return navigate('GoogleFit', { screen: 'GoogleFitAccountDetails' })
      case 'PLAID_ERROR':
        return navigate('LinkBank', { item: claim.plaidLink, isRelink: true })
      case 'GMAIL_ERROR':
        return navigate('EmailLogin')
      case 'CHATGPT_ERROR':
        return navigate('ChatGPT')
    }
  }

  return { act, isBlocked }
}
