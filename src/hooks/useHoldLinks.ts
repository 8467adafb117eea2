import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { AppState } from '../native/AppState'
import { holdLinks, type HoldReason } from '../utils/linkQueue'

/** Deep links wait while the component is mounted and `isActive`, because following one could close its page. */
export function useHoldLinks(isActive = true, reason: HoldReason = 'work') {
  const isInFront = useIsFocused()
  const isResult = isActive && reason === 'result'
  const [wasLeft, setLeft] = useState(false)
  useEffect(() => {
    if (!isResult) return
    const unsubscribe = AppState.onChange((state) => state === 'background' && setLeft(true))
    return () => {
      unsubscribe()
      setLeft(false)
    }
  }, [isResult])

  // A link that is tapped after that is what the user comes back for.
  const current = isResult && wasLeft ? 'afterResult' : reason
  const holds = isActive && (isInFront || current !== 'afterResult')
  useEffect(() => (holds ? holdLinks(current) : undefined), [holds, current])
}

/** For a sign-in that lies over the app: deep links wait until `work` has ended and the page that it opens is shown. */
export function useHoldLinksDuring<Arguments extends unknown[]>(work: (...args: Arguments) => Promise<void>) {
  const [isWorking, setWorking] = useState(false)
  useHoldLinks(isWorking)

  async function run(...args: Arguments) {
    setWorking(true)
    try {
      await work(...args)
    } finally {
      setWorking(false)
    }
  }
  return [run, isWorking] as const
}
