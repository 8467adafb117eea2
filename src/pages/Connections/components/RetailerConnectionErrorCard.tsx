import { RETAILER_LOGOS } from '../../../components/pictures/retailerLogos'
import { nav } from '../../../hooks/navigation'
import { useRetailerErrorNavigation } from '../../../hooks/retailers/useRetailerErrorNavigation'
import { useAppDispatch, useAppSelector, useAppStore } from '../../../store/hooks'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import { deleteRetailer } from '../../../store/linkedAccount/unlinkOperations'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { sameUser } from '../../../utils/sameUser'
import { pause } from '../../../utils/time'
import { openManagement } from '../repairs'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

const TIME_TO_LEAVE_PAGE = 300

export function RetailerConnectionErrorCard({ retailerId: retailer }: { retailerId: string }) {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const weeklyPoints = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly)
  const source = RetailerLinkSource.CARD_LINK_SETTINGS_ERROR_LIST
  const { handleNavigation } = useRetailerErrorNavigation({ retailerId: retailer, source })
  const title = RETAILER_NAME[retailer] ?? ''
  const image = RETAILER_LOGOS[retailer]

  function unlink() {
    const state = store.getState()
    const userId = state.auth.currentUser.id
    if (roverRetailersOf(state).includes(retailer)) {
      const merchant = state.linkedAccount.roverLinkedRetailers[retailer]
      if (merchant) nav.navigate('RoverUnlinkConfirm', { merchant })
    } else if (userId !== null) {
      void dispatch(deleteRetailer({ retailer, userId }))
      // That operation only tracks the request. This page asks for confirmation and unlinks.
      nav.navigate('UnlinkRetailer', { retailer, userId })
    }
  }

  async function relink() {
    const same = sameUser()
    nav.goBack()
    await pause(TIME_TO_LEAVE_PAGE)
    if (same()) handleNavigation()
  }

  const fix = () =>
    openManagement({
      accountType: 'retailer',
      retailer,
      title,
      image,
      earns: `${weeklyPoints} pts/week`,
      eventProperties: { retailer_id: retailer },
      unlink,
      relink,
    })

  return <UnifiedConnectionErrorCard title={title} icon={image} onFix={fix} />
}
