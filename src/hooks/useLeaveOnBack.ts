import { useEffect, useEffectEvent, useRef } from 'react'
import { useStack } from './navigation'

/**
 * For the last page of a flow: the back key and the swipe back run `leave` too, because the pages below have done their
 * work. Returns `leave` for the page's button. With `isLast` off, for a page that onboarding shows too, they go back.
 */
export function useLeaveOnBack(leave: () => void, isLast = true) {
  const stack = useStack()
  const isLeaving = useRef(false)

  function leaveOnce() {
    isLeaving.current = true
    leave()
    isLeaving.current = false
  }
  const onBack = useEffectEvent(leaveOnce)

  useEffect(() => {
    if (!isLast) return
    return stack.addListener('beforeRemove', (removal) => {
      const { type, target } = removal.data.action
      const isBack = type === 'GO_BACK' || (type === 'POP' && target === stack.getState().key)
      if (isLeaving.current || !isBack) return
      removal.preventDefault()
      onBack()
    })
  }, [stack, isLast])
  return leaveOnce
}
