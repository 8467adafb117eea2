import { useState, useSyncExternalStore } from 'react'
import { personIsBack, personsAnswer } from '../native/personsAnswer'
import { SECOND } from '../utils/time'
import { SLOW_AFTER } from './loader'
import { useAnnouncement } from './useAnnouncement'
import { useHasWaited } from './useHasWaited'

/** Shorter work needs no spinner. */
const SPINNER_AFTER = SECOND

/** What a button shows while the promise of its `onPress` is pending, or while `isLoading`. */
export function useWork(onPress: (() => unknown) | undefined, isLoading = false) {
  const [running, setRunning] = useState(0)

  async function press() {
    personIsBack()
    const work = onPress?.()
    if (!(work instanceof Promise)) return
    // The promise of an ignored second press ends at once.
    setRunning((count) => count + 1)
    try {
      await work
    } finally {
      setRunning((count) => count - 1)
    }
  }
  const isWorking = running > 0
  const isSpinnerDue = useHasWaited(SPINNER_AFTER, isWorking)
  const isAsking = useSyncExternalStore(personsAnswer.subscribe, personsAnswer.isAwaited)
  const isSlow = useHasWaited(SLOW_AFTER, (isLoading || isWorking) && !isAsking)
  useAnnouncement(isSlow && SLOW_TITLE)
  return {
    press: () => void press(),
    loading: isLoading || isSpinnerDue,
    isSlow,
  }
}

export const SLOW_TITLE = 'Taking longer than usual'
