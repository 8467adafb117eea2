import { useEffect, useEffectEvent } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useParams, useStack } from '../../../hooks/navigation'
import { useCanDoChunk } from '../../../hooks/retailers/useCanDoChunk'

/** The invisible page behind the links that start a bonus sync. It removes itself at once. */
export function RetailerSyncAutoStart() {
  const stack = useStack()
  const { retailer } = useParams<`RetailerSyncAutoStart-${string}`>()
  const [canDo, startChunkSync] = useCanDoChunk(retailer)

  const start = useEffectEvent(() => {
    analytics.trackWithProperties('Retailer Sync Auto Start Intermediate Page Viewed', { retailer })
    stack.goBack()
    if (!canDo) return
    analytics.trackWithProperties('Retailer Sync Auto Start Chunk Started', { retailer })
    startChunkSync()
  })

  // The navigators finish opening this page in their own effects, which run after this one.
  useEffect(() => {
    const timer = setTimeout(() => start())
    return () => clearTimeout(timer)
  }, [])

  return null
}
