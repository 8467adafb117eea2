import { useState } from 'react'
import { analytics } from '../../../analytics/analytics'
import type { PlaidLink } from '../../../api/records/links'
import { useParams, useStack, whenInFront } from '../../../hooks/navigation'
import { useAppDispatch } from '../../../store/hooks'
import { deletePlaidLink } from '../../../store/linkedAccount/cards/cardOperations'
import { deleteRetailer } from '../../../store/linkedAccount/unlinkOperations'
import { unlinkReceipt } from '../../../store/modal/modalSection'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { UnlinkSource } from './UnlinkSource'

export function UnlinkAccount() {
  const { type, item } = useParams<'UnlinkAccount'>()
  if (type === 'RETAILER_ACCOUNT') return <DeleteRetailer retailer={item.retailer} userId={item.UserId} />
  return <UnlinkCard card={item} />
}

function UnlinkCard({ card }: { card: PlaidLink }) {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const [isBusy, setBusy] = useState(false)

  async function unlink() {
    setBusy(true)
    // The root dialog shows a failure.
    await dispatch(deletePlaidLink(card.id))
    setBusy(false)
    whenInFront(stack, stack.goBack)
  }

  return <UnlinkSource name={card.institutionName} noun="card(s)" isBusy={isBusy} onUnlink={unlink} />
}

/** Only reports the request. `UnlinkRetailer` is the page that removes a link. */
function DeleteRetailer({ retailer, userId }: { retailer: string; userId: number }) {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const name = retailerNameOf(retailer)

  async function unlink() {
    await dispatch(deleteRetailer({ retailer, userId }))
    analytics.trackWithProperties('Unlink Retailer Account', { retailer })
    stack.goBack()
    dispatch(unlinkReceipt(name))
  }

  return <UnlinkSource name={name} onUnlink={unlink} />
}
