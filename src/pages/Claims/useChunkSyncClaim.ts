import { useEffect } from 'react'
import { analytics } from '../../analytics/analytics'
import { useCanDoChunk } from '../../hooks/retailers/useCanDoChunk'
import type { StackedClaim } from './stackedClaim'

/** For a chunk-sync card: whether the sync is blocked right now (which is also tracked), and a function to start it. */
export function useChunkSyncClaim(claim: StackedClaim | undefined) {
  const retailerId = claim?.type === 'CHUNK_SYNC' ? claim.task.retailerId : undefined
  const [canDo, startChunkSync] = useCanDoChunk(retailerId)
  const isBlocked = !!retailerId && !canDo

  useEffect(() => {
    if (isBlocked) analytics.track('Blocked by chunk sync')
  }, [isBlocked])

  return { isBlocked, startChunkSync }
}
