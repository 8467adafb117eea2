import type { Run } from '../../../hooks/retailers/waitingRuns'
import { CHUNK_SYNC_REWARD } from '../../../store/linkedAccount/chunkRules'
import type { OS } from '../../../utils/platform'
import { weeklyText } from '../../../utils/points'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { bonusSyncsText } from './syncRowRules'

// Amounts in square brackets are emphasised by `MarkedText`.

export type SyncResult = Pick<Run, 'retailer' | 'action' | 'reward'> & {
  task?: { amount: number }
  /** The bonus syncs done and remaining; absent when none is on offer. */
  bonus?: { done: number; remaining: number }
  weeklyPoints: number | undefined
  os: OS
}

export const automaticEarningText = (weeklyPoints: number | undefined) =>
  `Open the Zuvi app weekly to automatically earn [${weeklyText(weeklyPoints)}]`

function resultLine({ retailer, action, reward, task, weeklyPoints, os }: SyncResult): string {
  if (action !== RetailerAction.Link) {
    return reward ? `You earned [${reward} pts!]` : '7 days until your next reward for syncing!'
  }
  const name = retailerNameOf(retailer)
  if (!reward) return task ? `You just claimed [${task.amount}pts] from ${name}` : 'Account linked!'
  const weekly = os === 'ios' ? `${automaticEarningText(weeklyPoints)}.` : 'Sync receipts to earn more. '
  const claim = task ? `\n\nYou also claimed [${task.amount}pts] on your purchase!` : ''
  return `You earned [${reward} pts] for linking your ${name} account! ${weekly}${claim}`
}

/** The one or two lines under the title of the result page. */
export function resultLines(result: SyncResult): string[] {
  const { reward, task, bonus } = result
  if (!bonus) return [resultLine(result)]
  if (reward && task) {
    return [`You earned a total of [${reward + task.amount} pts]! Continue syncing to earn even more every week.`]
  }
  const each = `[${CHUNK_SYNC_REWARD} pts]`
  return [
    resultLine(result),
    bonus.done > 0
      ? `You have ${bonusSyncsText(bonus.remaining)} left. Keep syncing to earn ${each} for each one!`
      : `You earned a bonus sync for ${each}!`,
  ]
}
