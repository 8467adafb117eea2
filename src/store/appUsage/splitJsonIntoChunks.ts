/** The items in their order, in chunks of at most `limit` characters of JSON. A longer item is a chunk of its own. */
export function splitJsonIntoChunks<Item>(items: readonly Item[], limit = 7 * 1024): Item[][] {
  const chunks: Item[][] = []
  let room = -1
  for (const item of items) {
    const size = JSON.stringify(item).length
    if (size > room) {
      chunks.push([])
      room = limit
    }
    chunks[chunks.length - 1].push(item)
    room -= size
  }
  return chunks
}
