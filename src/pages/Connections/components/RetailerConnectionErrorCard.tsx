import { RETAILER_LOGOS } from '../../../components/pictures/retailerLogos'
import { nav } from '../../../hooks/navigation'
import { useRetailerErrorNavigation } from '../../../hooks/retailers/useRetailerErrorNavigation'
import { useAppDispatch } from '../../../store/hooks'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { manageRetailer } from '../management/openManagement'
import { FixSource, trackFix } from '../shared/repairs'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

export function RetailerConnectionErrorCard({ retailerId }: { retailerId: string }) {
  const dispatch = useAppDispatch()
  const source = RetailerLinkSource.CARD_LINK_SETTINGS_ERROR_LIST
  const { handleNavigation } = useRetailerErrorNavigation({ retailerId, source })

  function relink() {
    // The system's back may have closed the page already.
    if (nav.getCurrentRoute()?.name === 'DataLinkManagement') nav.goBack()
    handleNavigation()
  }

  function fix() {
    trackFix(FixSource.MANAGEMENT_CARD, 'retailer', { retailer_id: retailerId })
    dispatch(manageRetailer(retailerId, FixSource.MANAGEMENT_CARD, relink))
  }

  return (
    <UnifiedConnectionErrorCard title={RETAILER_NAME[retailerId] ?? ''} icon={RETAILER_LOGOS[retailerId]} onFix={fix} />
  )
}
