import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { CHUNK_SYNC_MAX_RANGE, CHUNK_SYNC_REWARD, nextChunk } from '../../store/linkedAccount/chunkRules'
import { syncReceipts } from '../../store/linkedAccount/syncOperations'
import { RetailerAction } from '../../utils/retailers/retailerLinks'
import { nav } from '../navigation'
import { useDataDividendCallback } from '../useDataDividendCallback'

type ChunkOffer = [canDo: boolean, startChunkSync: () => void, longSyncCount: number, remainingChunkSyncs: number]

const NO_OFFER: ChunkOffer = [false, () => {}, 0, 0]

/** A Microblink retailer's next chunk sync. Starting it does not check `canDo`; the caller must. */
export function useCanDoChunk(retailer = ''): ChunkOffer {
  const dispatch = useAppDispatch()
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const done = useAppSelector((state) => state.linkedAccount.linkedRetailers[retailer]?.longSyncs?.length)
  const chunkSize = useAppSelector((state) => state.linkedAccount.chunkSizes[retailer])
  const { canDo, days, remaining } = nextChunk(done, chunkSize)

  const startChunkSync = useDataDividendCallback(() => {
    const params = { retailer, reward: CHUNK_SYNC_REWARD, action: RetailerAction.Sync, dayRange: days }
    nav.navigate('NewLinkedMerchantAccount', { screen: 'RetailerSyncLoading', params })
    dispatch(syncReceipts({ retailer, userId, lookbackPeriod: days, chunkMax: CHUNK_SYNC_MAX_RANGE }))
  })
  return retailer ? [canDo, startChunkSync, done ?? 0, remaining] : NO_OFFER
}
