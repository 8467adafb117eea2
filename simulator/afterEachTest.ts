import { setMaxListeners } from 'node:events'
import { afterEach, vi } from 'vitest'
import { setPlatform } from '../src/utils/platform'

// Every running call listens for the log-out, and Node warns of a leak above ten listeners.
setMaxListeners(0)

// Test files share one process, so a stopped clock or an Android phone would leak into the next file.
afterEach(() => {
  vi.useRealTimers()
  setPlatform({ os: 'ios', inBrowser: false })
})
