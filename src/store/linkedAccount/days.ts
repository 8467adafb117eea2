const two = (value: number) => String(value).padStart(2, '0')

/** "2025-03-09", in the phone's calendar. */
export const dayText = (date = new Date()) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

export function thisMonday(): string {
  const now = new Date()
  return dayText(new Date(now.getFullYear(), now.getMonth(), now.getDate() - ((now.getDay() + 6) % 7)))
}

/** "2025-03-09T14:05:00-08:00" */
export function localTimeText(date = new Date()): string {
  const offset = Math.abs(date.getTimezoneOffset())
  const zone = `${date.getTimezoneOffset() > 0 ? '-' : '+'}${two(Math.floor(offset / 60))}:${two(offset % 60)}`
  return `${dayText(date)}T${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}${zone}`
}
