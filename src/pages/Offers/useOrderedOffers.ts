import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import type { NativeOffer } from '../../api/records/offers'
import { filterByPrice, inOrderOf, listFingerprint, orderOffers, type PriceFilter } from './offerListRules'

/** Shuffles once and keeps that order until the list really changes. `onNewOrder` is not called for an empty list. */
export function useOrderedOffers(all: NativeOffer[], filter: PriceFilter, onNewOrder: (offers: NativeOffer[]) => void) {
  const offers = useMemo(() => filterByPrice(all, filter), [all, filter])
  const fingerprint = useMemo(() => listFingerprint(offers), [offers])
  const arrange = () => ({ fingerprint, order: orderOffers(offers) })
  const [remembered, setRemembered] = useState(arrange)
  if (remembered.fingerprint !== fingerprint) setRemembered(arrange())

  const { order } = remembered
  const report = useEffectEvent(onNewOrder)
  useEffect(() => {
    if (order.length > 0) report(order)
  }, [order])

  return useMemo(() => inOrderOf(order, offers), [order, offers])
}
