import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState, type PropsWithChildren } from 'react'
import { useHoldLinks } from '../hooks/useHoldLinks'
import { AppState } from '../native/AppState'
import type { HoldReason } from '../utils/linkQueue'

/** Deep links wait until this route is closed. Unlike a hold inside the page, it also covers the page's loading. */
export function HoldLinks({ reason, children }: PropsWithChildren<{ reason: HoldReason }>) {
  const isInFront = useIsFocused()
  const [wasLeft, setLeft] = useState(false)
  useEffect(() => AppState.onChange((state) => state === 'background' && setLeft(true)), [])

  // A link that is tapped after that is what the user comes back for.
  const current = reason === 'result' && wasLeft ? 'afterResult' : reason
  useHoldLinks(isInFront || current !== 'afterResult', current)
  return children
}
