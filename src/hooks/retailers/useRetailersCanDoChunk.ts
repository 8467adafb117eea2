import { useMemo } from 'react'
import { useAppSelector } from '../../store/hooks'
import { retailersWithChunksLeft } from '../../store/linkedAccount/chunkRules'
import { os } from '../../utils/platform'

/** The linked retailers that are offered a chunk sync. None on iOS, where a login collects the whole history. */
export function useRetailersCanDoChunk(): [hasAny: boolean, retailers: string[]] {
  const linkedRetailers = useAppSelector((state) => state.linkedAccount.linkedRetailers)
  const chunkSizes = useAppSelector((state) => state.linkedAccount.chunkSizes)
  return useMemo(() => {
    const retailers = os === 'ios' ? [] : retailersWithChunksLeft(linkedRetailers, chunkSizes)
    return [retailers.length > 0, retailers]
  }, [chunkSizes, linkedRetailers])
}
