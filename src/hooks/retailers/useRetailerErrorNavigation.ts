import { useContext } from 'react'
import { analytics } from '../../analytics/analytics'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import type { LinkedRetailer } from '../../store/linkedAccount/linkedRetailer'
import { linkAccount } from '../../store/linkedAccount/loginOperations'
import { os } from '../../utils/platform'
import { linkBonusOf, RetailerAction, RetailerLinkSource } from '../../utils/retailers/retailerLinks'
import { useNewClaimErrorFlowsExperiment } from '../experiments/useNewClaimErrorFlowsExperiment'
import { nav } from '../navigation'
import { RoverContext } from './RoverContext'
import { useDataDividendCallback } from '../useDataDividendCallback'

type Repair = { retailerId: string; source?: RetailerLinkSource }

/** The action behind the buttons that repair a retailer's link: a fresh sign-in with the partner that serves it. */
export function useRetailerErrorNavigation({ retailerId: retailer, source = RetailerLinkSource.UNKNOWN }: Repair) {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const { roverRetailers, login } = useContext(RoverContext)
  const { isConsolidated, isClaimsNotErrors } = useNewClaimErrorFlowsExperiment()
  const isLoading = useAppSelector((state) => state.linkedAccount.isLoading)

  function linkWithRover(merchant: LinkedRetailer) {
    if (!merchant.name)
      analytics.trackWithProperties('Attempt to login to bad Rover retailer', { retailer, roverRetailer: merchant })
    analytics.trackWithProperties('Rover Login Attempt', { retailer })
    login(merchant, source)
  }

  function linkWithMicroblink() {
    const { auth, linkedAccount, pointsSystem } = store.getState()
    const record = linkedAccount.linkedRetailers[retailer]
    const isEarned = record?.hasEarnedLinkBonus || linkedAccount.roverLinkedRetailers[retailer]?.hasEarnedLinkBonus
    const reward = isEarned ? 0 : linkBonusOf(retailer, pointsSystem.pointsSystemMap.link_retailer_account ?? 0)
    nav.navigate('NewLinkedMerchantAccount', {
      screen: 'RetailerSyncLoading',
      params: { retailer, reward, action: RetailerAction.Link },
    })
    dispatch(
      linkAccount({
        retailer,
        userId: auth.currentUser.id ?? -1,
        email: '',
        password: '',
        shouldAutoSync: os === 'ios',
        shouldShowWebView: true,
        previousStatus: record?.status,
        source,
      }),
    )
  }

  function goToLinkPage() {
    const merchant = store.getState().linkedAccount.roverLinkedRetailers[retailer]
    if (merchant && roverRetailers.includes(retailer)) linkWithRover(merchant)
    else linkWithMicroblink()
  }

  const behindConsent = useDataDividendCallback(goToLinkPage)
  return { handleNavigation: isConsolidated || isClaimsNotErrors ? goToLinkPage : behindConsent, isLoading }
}
