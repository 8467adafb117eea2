import { DataLinkTasks, type DataLinkLevel, type DataLinkTask } from '../../api/records/checklist'
import { addDays, localDay, readDate, wholeDaysBetween } from '../../utils/dates'
import { formatDate } from '../../utils/formatDate'
import { HOUR } from '../../utils/time'

/** A newer server can name tasks that this app cannot show. */
export const isKnownTask = (type: string): type is DataLinkTask => Object.values<string>(DataLinkTasks).includes(type)

export function isNewVersionWithoutSavingsSurvey({ group, UserDataLinkLevelTasks: tasks }: DataLinkLevel) {
  const holds = (type: DataLinkTask) => tasks.some(({ taskType }) => taskType === type)
  return group === 1 || (group === 2 && holds('retailer_amazon_link') && holds('retailer_walmart_link'))
}

export function timeLeftText(expiresAt: string, now = Date.now()) {
  const days = wholeDaysBetween(now, expiresAt)
  if (days > 0) return `${days} days left`
  const hours = Math.trunc((readDate(expiresAt).getTime() - now) / HOUR)
  return `${hours > 0 ? hours : 0} hours left`
}

/** On the card: "Before Fri, 3/8 11:59 pm", and on the last day the time alone. */
export function deadlineText(expiresAt: string, now = Date.now()) {
  const deadline = formatDate(expiresAt, localDay(expiresAt) === localDay(now) ? 'h:mm a' : 'ddd, M/D h:mm a')
  return deadline && `Before ${deadline}`
}

/** In a sentence: "tomorrow", or "Friday, March 8". */
export function deadlineDay(expiresAt: string | undefined, now = Date.now()) {
  const deadline = expiresAt || now
  return localDay(deadline) === localDay(addDays(now, 1)) ? 'tomorrow' : formatDate(deadline, 'dddd, MMMM D')
}
