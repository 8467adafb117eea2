import { useTimeLeft } from '../../../hooks/useTimeLeft'
import type { Moment } from '../../../utils/dates'
import { countdownText } from '../offerTexts'
import { Pill } from './Pill'

/** Renders nothing once the end has passed, or if it is unreadable. */
export function LiveCountdownBadge({ endDate }: { endDate: Moment }) {
  const left = useTimeLeft(endDate)
  return left ? <Pill hasClock text={countdownText(left)} /> : null
}
