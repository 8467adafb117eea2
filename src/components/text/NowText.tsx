import { useNow } from '../../hooks/useNow'

/** A text that depends on the clock, for inside a `CustomText`. Only it re-renders when it changes. */
export const NowText = ({ rule }: { rule: (now: number) => string }) => useNow(rule)
