import type { BottomSheetModal } from '@gorhom/bottom-sheet'
import { useCallback, useEffect, useRef, useState } from 'react'
import { BackKey } from '../../native/BackKey'

/**
 * Makes `open` and `close` safe to call at any time. The library's modal never opens again if it is dismissed while
 * closed, and ignores calls during its animation. So calls are deferred until the animation ends, and only the latest
 * one is applied.
 */
export function useSheetModal(onClosed?: () => void) {
  const modal = useRef<BottomSheetModal>(null)
  const phase = useRef<'closed' | 'opening' | 'open' | 'closing'>('closed')
  const isWanted = useRef(false)
  const [isOpen, setIsOpen] = useState(false)

  const want = useCallback((wanted: boolean) => {
    isWanted.current = wanted
    setIsOpen(wanted)
    if (wanted && phase.current === 'closed') {
      phase.current = 'opening'
      modal.current?.present()
    } else if (!wanted && phase.current === 'open') {
      phase.current = 'closing'
      modal.current?.dismiss()
    }
  }, [])

  function onChange(index: number) {
    if (index < 0 || phase.current !== 'opening') return
    phase.current = 'open'
    want(isWanted.current)
  }

  function onDismiss() {
    const opensAgain = phase.current === 'closing' && isWanted.current
    phase.current = 'closed'
    want(opensAgain)
    if (!opensAgain) onClosed?.()
  }

  const open = useCallback(() => want(true), [want])
  const close = useCallback(() => want(false), [want])

  useEffect(() => {
    if (!isOpen) return
    return BackKey.onBackPress(() => {
      close()
      return true
    })
  }, [isOpen, close])

  return { open, close, modalProps: { ref: modal, onChange, onDismiss } }
}
