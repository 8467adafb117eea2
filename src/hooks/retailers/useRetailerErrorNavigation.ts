import { useContext } from 'react'
import { analytics } from '../../analytics/analytics'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { roverMerchantOf } from '../../store/linkedAccount/servingPartner'
import { RetailerLinkSource } from '../../utils/retailers/retailerLinks'
import { useNewClaimErrorFlowsExperiment } from '../experiments/useNewClaimErrorFlowsExperiment'
import { useDataDividendCallback } from '../useDataDividendCallback'
import { startMicroblinkLink } from './microblinkRuns'
import { RoverContext } from './RoverContext'

type Repair = { retailerId: string; source?: RetailerLinkSource }

/** The action behind the buttons that repair a retailer's link: a fresh sign-in with the partner that serves it. */
export function useRetailerErrorNavigation({ retailerId: retailer, source = RetailerLinkSource.UNKNOWN }: Repair) {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const { login } = useContext(RoverContext)
  const { isConsolidated, isClaimsNotErrors } = useNewClaimErrorFlowsExperiment()
  const isLoading = useAppSelector((state) => state.linkedAccount.isLoading)

  function goToLinkPage() {
    const merchant = roverMerchantOf(store.getState(), retailer)
    if (!merchant) return dispatch(startMicroblinkLink({ retailer, source }))
    if (!merchant.name)
      analytics.trackWithProperties('Attempt to login to bad Rover retailer', { retailer, roverRetailer: merchant })
    analytics.trackWithProperties('Rover Login Attempt', { retailer })
    login(merchant, source)
  }

  const behindConsent = useDataDividendCallback(goToLinkPage)
  return { handleNavigation: isConsolidated || isClaimsNotErrors ? goToLinkPage : behindConsent, isLoading }
}
