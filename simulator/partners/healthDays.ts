import dayjs from 'dayjs'

/** Each day that a query touches, with the steps that the phone's owner walked on it. */
export function healthDays({ startDate, endDate }: { startDate: string; endDate: string }) {
  const first = dayjs(startDate).startOf('day')
  return Array.from({ length: dayjs(endDate).diff(first, 'day') + 1 }, (_, index) => {
    const day = first.add(index, 'day')
    return { day, steps: 5200 + 640 * day.day() }
  })
}
