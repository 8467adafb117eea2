import { useContext } from 'react'
import { analytics } from '../../../analytics/analytics'
import { nav, useParams } from '../../../hooks/navigation'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useAppDispatch } from '../../../store/hooks'
import { roverUnlinkSuccess } from '../../../store/linkedAccount/linkedAccountSection'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { UnlinkSource } from './UnlinkSource'

/** Unlinks a retailer that Rover serves. */
export function RoverUnlinkConfirm() {
  const dispatch = useAppDispatch()
  const { merchant } = useParams<'RoverUnlinkConfirm'>()
  const { logout } = useContext(RoverContext)
  const retailer = merchant.zuviName ?? ''

  function unlink() {
    if (merchant.account) return logout(merchant)
    analytics.trackWithProperties('Rover Force Unlink', { retailer, reason: 'no_account_or_non_error_state' })
    dispatch(roverUnlinkSuccess({ retailer }))
    nav.navigate('Accounts')
  }

  return <UnlinkSource name={retailerNameOf(retailer)} onUnlink={unlink} />
}
