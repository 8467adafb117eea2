import { useRef, useState } from 'react'

/**
 * State for what is typed. While a phone is busy, letters and the "Done" after them wait, and then run all at once:
 * React renders only afterwards. So a handler that compares, saves or sends the text reads `newest()`.
 */
export function useTyped<Value>(start: Value) {
  const typed = useRef(start)
  const [value, setValue] = useState(start)

  function change(next: Value) {
    typed.current = next
    setValue(next)
  }

  return [value, change, () => typed.current] as const
}
