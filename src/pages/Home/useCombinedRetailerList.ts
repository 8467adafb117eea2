import { useContext, useMemo } from 'react'
import { RoverContext } from '../../hooks/retailers/RoverContext'
import { useAppSelector } from '../../store/hooks'
import type { LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'

/** For each retailer on offer, in their order, the record of the partner that serves it. A record can be missing. */
export function useCombinedRetailerList(): LinkedRetailers {
  const { roverRetailers } = useContext(RoverContext)
  const microblink = useAppSelector((state) => state.linkedAccount.linkedRetailers)
  const rover = useAppSelector((state) => state.linkedAccount.roverLinkedRetailers)
  return useMemo(
    () =>
      Object.fromEntries(RETAILER_ORDER.map((key) => [key, (roverRetailers.includes(key) ? rover : microblink)[key]])),
    [microblink, rover, roverRetailers],
  )
}
