import type { ComponentType } from 'react'
import { useHoldLinks } from '../hooks/useHoldLinks'

/** Deep links wait until this route is closed. Unlike a hold inside the page, it also covers the page's loading. */
export function holdingLinks(Page: ComponentType) {
  return function HoldingLinks() {
    useHoldLinks()
    return <Page />
  }
}
