import type { BottomSheetModal } from '@gorhom/bottom-sheet'
import { useCallback, useEffect, useLayoutEffect, useRef, useState, type PropsWithChildren } from 'react'
import { Keyboard } from 'react-native'
import { BackKey } from '../../native/BackKey'
import { SECOND } from '../../utils/time'
import { useCoversPages } from './BehindSheets'

/** Longer than any sheet's animation. */
const OVERDUE = SECOND

/**
 * Makes `open` and `close` safe to call at any time. The library's modal never opens again if it is dismissed while
 * closed, and ignores calls during its animation. So calls are deferred until the animation ends, and only the latest
 * one is applied.
 *
 * On Android, a sheet that mounts while the script is busy can stay off screen and never report anything. So an overdue
 * sheet is moved into sight, and what is not reported counts as done.
 */
export function useSheetModal({ onClosed, closeOnBack = true }: { onClosed?: () => void; closeOnBack?: boolean } = {}) {
  const modal = useRef<BottomSheetModal>(null)
  const phase = useRef<'closed' | 'opening' | 'open' | 'closing'>('closed')
  const isWanted = useRef(false)
  const overdue = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [isOpen, setIsOpen] = useState(false)
  useCoversPages(isOpen)

  const want = useCallback(function want(wanted: boolean) {
    const ifOverdue = (act: () => void) => void (overdue.current = setTimeout(act, OVERDUE))
    function settle(reached: 'open' | 'closed') {
      phase.current = reached
      want(isWanted.current)
    }

    isWanted.current = wanted
    setIsOpen(wanted)
    if (wanted && phase.current === 'closed') {
      phase.current = 'opening'
      // It would cover the sheet.
      Keyboard.dismiss()
      modal.current?.present()
      ifOverdue(() => {
        modal.current?.snapToIndex(0)
        ifOverdue(() => settle('open'))
      })
    } else if (!wanted && phase.current === 'open') {
      phase.current = 'closing'
      modal.current?.dismiss()
      ifOverdue(() => settle('closed'))
    }
  }, [])

  function onChange(index: number) {
    if (index < 0 || phase.current !== 'opening') return
    clearTimeout(overdue.current)
    phase.current = 'open'
    want(isWanted.current)
  }

  function onDismiss() {
    clearTimeout(overdue.current)
    const opensAgain = phase.current === 'closing' && isWanted.current
    phase.current = 'closed'
    want(opensAgain)
    if (!opensAgain) onClosed?.()
  }

  // If an update of the sheet takes effect only after its dismissal, the library mounts it once more, and for good.
  const [containerComponent] = useState(
    () =>
      ({ children }: PropsWithChildren) =>
        phase.current === 'closed' ? null : children,
  )

  const open = useCallback(() => want(true), [want])
  const close = useCallback(() => want(false), [want])

  useEffect(() => () => clearTimeout(overdue.current), [])
  // The library leaves a sheet on the screen whose page closes before its animation has begun.
  useLayoutEffect(() => () => void (phase.current === 'opening' && modal.current?.dismiss()), [])
  useEffect(() => {
    if (!isOpen || !closeOnBack) return
    return BackKey.onBackPress(() => {
      close()
      return true
    })
  }, [isOpen, closeOnBack, close])

  return { open, close, modalProps: { ref: modal, onChange, onDismiss, containerComponent } }
}
