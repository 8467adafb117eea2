import type { ChunkSizes } from './linkedAccountOperations'
import type { LinkedRetailers } from './linkedRetailer'

// A chunk sync is a bonus sync that reaches further back into an account's history each time.

/** The days of history that the app collects at most. */
export const CHUNK_SYNC_MAX_RANGE = 730
export const CHUNK_SYNC_REWARD = 10
const FIRST_CHUNK_DAYS = 60

/** The next chunk sync of a retailer with `done` long syncs on record; undefined when their list is missing. */
export function nextChunk(done: number | undefined, serverChunkSize: number | undefined) {
  const size = done === 0 ? FIRST_CHUNK_DAYS : Number(serverChunkSize) || CHUNK_SYNC_MAX_RANGE
  const most = Math.floor(CHUNK_SYNC_MAX_RANGE / size)
  return {
    canDo: done !== undefined && done <= most,
    days: size * Math.min(Math.max(1, done ?? 0), most),
    /** The next one included. */
    remaining: most - (done ?? 0) + 1,
  }
}

export const retailersWithChunksLeft = (retailers: LinkedRetailers, chunkSizes: ChunkSizes) =>
  Object.keys(retailers).filter(
    (key) =>
      retailers[key]?.status === 'LINKED' && nextChunk(retailers[key].longSyncs?.length ?? 0, chunkSizes[key]).canDo,
  )
