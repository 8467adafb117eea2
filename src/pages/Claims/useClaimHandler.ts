import { useNavigation } from '@react-navigation/native'
import { useContext } from 'react'
import { analytics } from '../../analytics/analytics'
import type { TaskRecord } from '../../api/records/task'
import { useDealExperience, useRoktClaimFeedOfferExperiment } from '../../hooks/experiments/useRoktDealExperiments'
import { RoverContext } from '../../hooks/retailers/RoverContext'
import { useBannedFeature } from '../../hooks/useBannedFeature'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { suggestedLink } from '../../store/linkedAccount/linkedAccountSection'
import { suggestLocationRewards } from '../../store/location/locationSection'
import { claimGamingOrNativeOfferOffer, claimSpecialOffer } from '../../store/task/taskSection'
import { BANNED_FEATURES } from '../../utils/bannedFeatures'
import { dealParams } from '../Deals/shared/dealParams'
import { sendClaim } from './sendClaim'
import { specialClaimFor, type SpecialClaim } from './specialClaims'
import { isClaimable, isSurvey } from './taskRules'
import { useLocationClaimAvailable } from './useLocationClaimAvailable'

/** What "Claim" does: it sends the claim and opens the screen that goes with it, without waiting for the server. */
export function useClaimHandler() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const { roverRetailers } = useContext(RoverContext)
  const isLocationClaimAvailable = useLocationClaimAvailable()
  const isBannedFromAdjoe = useBannedFeature(BANNED_FEATURES.Adjoe)
  const isBannedFromBesitos = useBannedFeature(BANNED_FEATURES.Besitos)
  const { showActiveDealState, isRoktClaimFeedOfferExperimentEnabled } = useRoktClaimFeedOfferExperiment()
  const experience = useDealExperience()

  function openDeal(task: TaskRecord) {
    const state = store.getState()
    const { hasSeenClaimFeedDeal } = state.rokt
    navigation.navigate('ClaimFeedItemRoktDealPage', { ...dealParams(state, experience), hasSeenClaimFeedDeal, task })
  }

  function openSpecial(special: SpecialClaim, task: TaskRecord) {
    const trackSpecialClaim = () =>
      analytics.trackWithProperties('Special Claim', { task, specialClaimType: special.kind })

    switch (special.kind) {
      case 'Gaming':
        trackSpecialClaim()
        dispatch(claimSpecialOffer())
        return navigation.navigate('ClaimFeedGameSuccess', { task })
      case 'LinkRetailer':
        trackSpecialClaim()
        dispatch(suggestedLink({ retailer: special.retailer }))
        return navigation.navigate('NewLinkedMerchantAccount', {
          screen: 'ClaimFeedLinkSuccess',
          params: { retailer: special.retailer, task },
        })
      case 'LocationRewardOffer':
        trackSpecialClaim()
        dispatch(suggestLocationRewards())
        return navigation.navigate('ClaimFeedLocationRewardSuccess', { task })
      case 'ClaimableGamesOffers':
        trackSpecialClaim()
        dispatch(claimGamingOrNativeOfferOffer())
        return navigation.navigate('ClaimFeedGamesOffersSuccess', { task })
      case 'GameStreak':
        return navigation.navigate('ClaimFeedGameStreakSuccess', { task })
      case 'LastDailyReward':
        return navigation.navigate('ClaimFeedPlaytimeDailySuccess', { task })
      case 'PartnerDeal':
        return openDeal(task)
    }
  }

  function handleClaimed(task: TaskRecord) {
    const { task: tasks, linkedAccount } = store.getState()
    if (!isClaimable(task) || tasks.claimedIds.includes(task.id)) return
    // The survey's page claims it, once it is answered.
    if (isSurvey(task)) return navigation.navigate('Survey', { task })

    const special = specialClaimFor(task, {
      ...tasks,
      ...linkedAccount,
      roverRetailers,
      isLocationClaimAvailable,
      isBannedFromGames: isBannedFromAdjoe || isBannedFromBesitos,
      isDealActive: showActiveDealState && isRoktClaimFeedOfferExperimentEnabled,
    })
    if (special) openSpecial(special, task)
    void dispatch(sendClaim(task))
  }

  return { handleClaimed }
}
