import { useEffect } from 'react'
import { analytics } from '../../analytics/analytics'
import { useCanDoChunk } from '../../hooks/retailers/useCanDoChunk'
import type { StackedClaim } from './stackedClaim'

/** For a chunk-sync card: whether its sync may not run now, which is also reported, and the way to start it. */
export function useChunkSyncClaim(claim: StackedClaim | undefined) {
  const retailerId = claim?.type === 'CHUNK_SYNC' ? claim.task.retailerId : undefined
  const [canDo, startChunkSync] = useCanDoChunk(retailerId)
  const isBlocked = !!retailerId && !canDo

  useEffect(() => {
    if (isBlocked) analytics.track('Blocked by chunk sync')
  }, [isBlocked])

  return { isBlocked, startChunkSync }
}
