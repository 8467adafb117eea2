import { useParams, useStack, whenInFront } from '../../../hooks/navigation'
import { useAppDispatch } from '../../../store/hooks'
import { unlinkAccount } from '../../../store/linkedAccount/unlinkOperations'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { UnlinkSource } from './UnlinkSource'

/** Unlinks a retailer that Microblink serves. The root dialog shows the progress. */
export function UnlinkRetailer() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { retailer, userId } = useParams<'UnlinkRetailer'>()
  const onComplete = () => whenInFront(stack, () => stack.navigate('Accounts'))
  const unlink = () => dispatch(unlinkAccount({ retailer, userId, onComplete }))
  return <UnlinkSource name={retailerNameOf(retailer)} onUnlink={unlink} />
}
