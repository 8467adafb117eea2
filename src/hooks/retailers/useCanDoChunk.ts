import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { CHUNK_SYNC_REWARD, nextChunk } from '../../store/linkedAccount/chunkRules'
import { useDataDividendCallback } from '../useDataDividendCallback'
import { startMicroblinkSync } from './microblinkRuns'

type ChunkOffer = [canDo: boolean, startChunkSync: () => void, longSyncCount: number, remainingChunkSyncs: number]

const NO_OFFER: ChunkOffer = [false, () => {}, 0, 0]

/** A Microblink retailer's next chunk sync. Starting it does not check `canDo`; the caller must. */
export function useCanDoChunk(retailer = ''): ChunkOffer {
  const dispatch = useAppDispatch()
  const done = useAppSelector((state) => state.linkedAccount.linkedRetailers[retailer]?.longSyncs?.length)
  const chunkSize = useAppSelector((state) => state.linkedAccount.chunkSizes[retailer])
  const { canDo, days, remaining } = nextChunk(done, chunkSize)

  const startChunkSync = useDataDividendCallback(() =>
    dispatch(startMicroblinkSync({ retailer, reward: CHUNK_SYNC_REWARD, dayRange: days, lookbackPeriod: days })),
  )
  return retailer ? [canDo, startChunkSync, done ?? 0, remaining] : NO_OFFER
}
