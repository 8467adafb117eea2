import { setMaxListeners } from 'node:events'
import { afterEach, vi } from 'vitest'
import { setPlatform } from '../src/utils/platform'
import { withinOneDay } from './withinOneDay'

// Every running call listens for the log-out, and Node warns of a leak above ten listeners.
setMaxListeners(0)

function avoidMidnight() {
  const now = Date.now()
  const start = withinOneDay(now)
  if (start !== now) vi.setSystemTime(start)
}

// For the times that the file itself computes, and for its first test.
avoidMidnight()

// Test files share one process, so a stopped clock or an Android phone would leak into the next file.
afterEach(() => {
  vi.useRealTimers()
  avoidMidnight()
  setPlatform({ os: 'ios', inBrowser: false })
})
