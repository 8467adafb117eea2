import { useEffect } from 'react'
import { holdLinks } from '../utils/linkQueue'

/** Deep links wait while the component is mounted and `isActive`, because following one could close its page. */
export function useHoldLinks(isActive = true) {
  useEffect(() => (isActive ? holdLinks() : undefined), [isActive])
}
