import { useEffect, useRef, type KeyboardEvent } from 'react'
import type { DialogProps } from './Dialog'

const FILLS = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, outline: 'none' } as const

/** Takes the keyboard's focus until it closes, and closes with Escape. */
export function Dialog({ onClose, children, ...rest }: DialogProps) {
  const frame = useRef<HTMLDivElement>(null)

  useEffect(() => {
    const before = document.activeElement
    if (!frame.current?.contains(before)) frame.current?.focus({ preventScroll: true })
    return () => {
      if (before instanceof HTMLElement) before.focus({ preventScroll: true })
    }
  }, [])

  const closeOnEscape = (event: KeyboardEvent) => event.key === 'Escape' && onClose()
  return (
    <div {...rest} ref={frame} role="dialog" aria-modal tabIndex={-1} style={FILLS} onKeyDown={closeOnEscape}>
      {children}
    </div>
  )
}
