import { useEffect } from 'react'
import { useStack } from './navigation'

/** Prevents every removal of the page. Switching the root stack still removes it. */
export function useNoWayBack() {
  const stack = useStack()
  useEffect(() => stack.addListener('beforeRemove', (removal) => removal.preventDefault()), [stack])
}
