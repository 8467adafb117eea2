import { useEffect } from 'react'
import { useStack } from './navigation'

/** Refuses every removal of the page. A change of root stack does not ask. */
export function useNoWayBack() {
  const stack = useStack()
  useEffect(() => stack.addListener('beforeRemove', (removal) => removal.preventDefault()), [stack])
}
