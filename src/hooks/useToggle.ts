import { useCallback, useState } from 'react'

export function useToggle(initial: boolean): [value: boolean, toggle: () => void] {
  const [value, setValue] = useState(initial)
  return [value, useCallback(() => setValue((current) => !current), [])]
}
