import { nav, useParams } from '../../../hooks/navigation'
import { useAppDispatch } from '../../../store/hooks'
import { unlinkAccount } from '../../../store/linkedAccount/unlinkOperations'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { UnlinkSource } from './UnlinkSource'

/** Unlinks a retailer that Microblink serves. The root dialog shows the progress. */
export function UnlinkRetailer() {
  const dispatch = useAppDispatch()
  const { retailer, userId } = useParams<'UnlinkRetailer'>()
  const unlink = () => dispatch(unlinkAccount({ retailer, userId, onComplete: () => nav.navigate('Accounts') }))
  return <UnlinkSource name={retailerNameOf(retailer)} onUnlink={unlink} />
}
