import { addDays, localDay, readDate } from '../../utils/dates'
import { formatDate } from '../../utils/formatDate'

export const EXTENSION_HEADING = {
  title: 'Chrome Extension',
  subtitle: 'Earn weekly points for browsing on your desktop',
}

/** The row of the browser extension, by the time of its last reward. There is none before the first reward. */
export function extensionRowOf(lastRewardTime: string | null) {
  const time = readDate(lastRewardTime || NaN)
  if (Number.isNaN(time.getTime())) return undefined
  if (time < addDays(Date.now(), -7)) {
    return { status: 'ERROR', title: 'Extension may be inactive', detail: 'Double check you are logged in' } as const
  }
  const day = localDay(time) === localDay() ? '[Today]' : time < addDays(Date.now(), -6) ? 'MM/DD' : 'dddd'
  const detail = `Last reward: ${formatDate(time, `${day} [at] hh:mm A`)}`
  return { status: 'LINKED', title: 'Extension Active', detail } as const
}
