import { setMaxListeners } from 'node:events'
import { afterEach, vi } from 'vitest'

// Every running call listens for the log-out, and Node warns of a leak above ten listeners.
setMaxListeners(0)

// Test files share one process, so a stopped clock would leak into the next file.
afterEach(() => {
  vi.useRealTimers()
})
