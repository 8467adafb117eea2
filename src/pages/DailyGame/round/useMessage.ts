import { useEffect, useState } from 'react'

/** A message that hides itself. A new one, also with the same text, starts the time again. */
export function useMessage(duration: number) {
  const [shown, setShown] = useState<{ text: string }>()
  useEffect(() => {
    if (!shown) return
    const timer = setTimeout(setShown, duration, undefined)
    return () => clearTimeout(timer)
  }, [shown, duration])
  return [shown?.text, (text?: string) => setShown(text ? { text } : undefined)] as const
}
