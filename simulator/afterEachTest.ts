import { setMaxListeners } from 'node:events'
import { afterEach, vi } from 'vitest'

// Every running call listens for the end of its user's stay, which Node takes for a leak from the eleventh on.
setMaxListeners(0)

// Test files share one process, so a stopped clock would leak into the next file.
afterEach(() => {
  vi.useRealTimers()
})
