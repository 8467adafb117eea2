import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { NativeOffer } from '../../api/records/offers'
import { prepOffersForAnalytics } from '../../store/offers/offersRules'
import { filterByPrice, inOrderOf, listFingerprint, orderOffers, type PriceFilter } from './offerListRules'

type EventProperties = { source: string; maxItemCap: number }

/** Shuffles once and keeps that order until the list really changes. Tracks each new order that is not empty. */
export function useOrderedOffers(all: NativeOffer[], filter: PriceFilter, properties: EventProperties) {
  const offers = useMemo(() => filterByPrice(all, filter), [all, filter])
  const fingerprint = useMemo(() => listFingerprint(offers), [offers])
  const arrange = () => ({ fingerprint, order: orderOffers(offers) })
  const [remembered, setRemembered] = useState(arrange)
  if (remembered.fingerprint !== fingerprint) setRemembered(arrange())

  const { order } = remembered
  const report = useEffectEvent((displayed: NativeOffer[]) =>
    analytics.trackWithProperties('[NativeOffers] Offers displayed', {
      offers: prepOffersForAnalytics(displayed),
      ...properties,
    }),
  )
  useEffect(() => {
    if (order.length > 0) report(order)
  }, [order])

  return useMemo(() => inOrderOf(order, offers), [order, offers])
}
