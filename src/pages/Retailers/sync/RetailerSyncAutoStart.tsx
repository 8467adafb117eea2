import { useEffect, useEffectEvent } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useParams, useStack, whenInFront } from '../../../hooks/navigation'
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

  // The navigators finish opening this page in their own effects, which run after this one. A further link that waited
  // with this one has covered it by then.
  useEffect(() => {
    const timer = setTimeout(() => whenInFront(stack, start))
    return () => clearTimeout(timer)
  }, [stack])

  return null
}
