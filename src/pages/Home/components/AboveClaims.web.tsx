import { useContext, useEffect, useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { ScrollRefContext } from '../shared/ScrollRefContext'
import type { AboveClaimsProps } from './AboveClaims'

/** A browser holds what is below in its place, but not while the list is at its very top. */
export function AboveClaims({ hasAppeared, children }: AboveClaimsProps) {
  const list = useContext(ScrollRefContext)
  const view = useRef<View & HTMLElement>(null)

  useEffect(() => {
    let before = 0
    const observer = new ResizeObserver(([{ contentRect }]) => {
      // On a covered page everything measures 0 by 0.
      if (contentRect.width === 0) return
      const growth = contentRect.height - before
      before = contentRect.height
      const scroller = list.current as unknown as HTMLElement | null
      if (hasAppeared.current && scroller?.scrollTop === 0 && growth > 0) scroller.scrollTop = growth
    })
    observer.observe(view.current!)
    return () => observer.disconnect()
  }, [list, hasAppeared])

  return (
    <View ref={view} style={NO_ANCHOR}>
      {children}
    </View>
  )
}

const NO_ANCHOR = { overflowAnchor: 'none' } as ViewStyle
