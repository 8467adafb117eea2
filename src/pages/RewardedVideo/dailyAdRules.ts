import { DAY } from '../../utils/time'
import { spanText } from './streakRules'

/** The titles of the day's three videos. */
export const DAILY_ADS = ['Daily Ad Streak', 'Bonus Ad', 'Bonus Ad']

/** Until midnight UTC: "5 hrs 3 mins left". */
export const getVideoTimeLeft = () =>
  `${spanText(DAY - (Date.now() % DAY), (count, unit) => `${count} ${unit}${count > 1 ? 's' : ''}`)} left`
