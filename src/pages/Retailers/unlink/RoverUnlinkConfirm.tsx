import { useContext } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useParams, useStack, whenInFront } from '../../../hooks/navigation'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useAppDispatch } from '../../../store/hooks'
import { isHeldByRover } from '../../../store/linkedAccount/linkedRetailer'
import { endRoverLink } from '../../../store/linkedAccount/rover/roverLogin'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { UnlinkSource } from './UnlinkSource'

/** Unlinks a retailer that Rover serves. */
export function RoverUnlinkConfirm() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { merchant } = useParams<'RoverUnlinkConfirm'>()
  const { logout } = useContext(RoverContext)
  const retailer = merchant.zuviName ?? ''

  async function unlink() {
    if (isHeldByRover(merchant)) {
      if (await logout(merchant)) whenInFront(stack, () => stack.navigate('Accounts'))
      return
    }
    analytics.trackWithProperties('Rover Force Unlink', { retailer, reason: 'no_account_or_non_error_state' })
    dispatch(endRoverLink(retailer))
    stack.navigate('Accounts')
  }

  return <UnlinkSource name={retailerNameOf(retailer)} onUnlink={unlink} />
}
