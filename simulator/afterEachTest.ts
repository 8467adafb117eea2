import { afterEach, vi } from 'vitest'

// Test files share one process, so a stopped clock would leak into the next file.
afterEach(() => {
  vi.useRealTimers()
})
