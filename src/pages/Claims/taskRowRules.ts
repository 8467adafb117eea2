import type { TaskRecord } from '../../api/records/task'
import * as types from '../../api/records/taskTypes'
import { weekdayOrDate } from '../../utils/formatDate'
import { wholeDollars } from '../../utils/points'
import { dateOfTask, getTaskEmoji, isAboutPurchase, isDailyAppReward } from './taskRules'

/** The icon at the start of a row's detail line. An emoji is given by its short name. */
export type TaskIcon = { emoji: string } | { retailer: string } | { picture: 'gmail' | 'heartGold' }

export type TaskDetail = { sign?: TaskIcon; text: string }

const GOAL_LENGTH = 20

export function titleOfTask({ type, description }: TaskRecord): string {
  if (type === types.TASK_TYPE_GAMING_WEEK_STREAK_BONUS) return 'Gaming Streak'
  if (type === types.TASK_TYPE_VIDEO_STREAK_BONUS) return 'Video Streak'
  return description
}

const withEmoji = (emoji: string, text: string): TaskDetail => ({ sign: { emoji }, text: `· ${text}` })

function offerDetail({ userNativeOfferEarning: earning }: TaskRecord): TaskDetail | undefined {
  if (!earning) return undefined
  if (earning.NativeOffer.type !== 'game') return withEmoji('zap', 'Rewarded Offers')
  const goal = earning.NativeOfferGoal.displayName
  return withEmoji('joystick', goal ? `${goal.slice(0, GOAL_LENGTH)}...` : 'Rewarded Games')
}

/** The line under a row's title. Many kinds have none. */
export function detailOfTask(task: TaskRecord): TaskDetail | undefined {
  const { Transaction, Receipt, retailer } = task
  const date = weekdayOrDate(dateOfTask(task), 'MM/DD')
  if (isAboutPurchase(task) && Transaction) {
    return withEmoji(getTaskEmoji(task), `$${wholeDollars(Transaction.amount)} · ${date}`)
  }
  if (isDailyAppReward(task)) return withEmoji('stopwatch', 'App reward')

  switch (task.type) {
    case types.TASK_TYPE_RETAILER_SYNC:
    case types.TASK_TYPE_RETAILER_WEEKLY:
      return { sign: retailer ? { retailer } : undefined, text: `${date} · Auto sync` }
    case types.TASK_TYPE_EMAIL_RECEIPT: {
      const total = Receipt?.total ? `· $${wholeDollars(Receipt.total)} · ` : ''
      return {
        sign: { picture: 'gmail' },
        text: `${total}${weekdayOrDate(Receipt?.receiptDate ?? task.createdAt, 'MM/DD')}`,
      }
    }
    case types.TASK_TYPE_HEALTHKIT_WEEKLY:
    case types.TASK_TYPE_GOOGLEFIT_WEEKLY:
      return { sign: { picture: 'heartGold' }, text: `· ${date}` }
    case types.TASK_TYPE_CASHBACK_V2:
      return { sign: { emoji: 'money_with_wings' }, text: 'Online Boost' }
    case types.TASK_TYPE_OFFER_WALL_NATIVE:
      return offerDetail(task)
    case types.TASK_TYPE_OFFER_WALL_BITLABS_GAMES:
      return withEmoji('joystick', 'Rewarded Games')
    case types.TASK_TYPE_GAMING_WEEK_STREAK_BONUS:
    case types.TASK_TYPE_VIDEO_STREAK_BONUS:
      return withEmoji('zap', task.description)
    case types.TASK_TYPE_OFFER_WALL_ADJOE:
      return withEmoji('video_game', 'DedudIred')
    case types.TASK_TYPE_OFFER_WALL_BESITOS:
      return withEmoji('game_die', 'RarozUrud')
    default:
      return undefined
  }
}
