import { TASK_TYPE_SCAN_VOLUME_BONUS, TASK_TYPE_SCAN_WEEK_STREAK_BONUS } from '../../api/records/taskTypes'
import type { ReceiptScanState } from '../../store/receipts/receiptsSection'
import { amountText } from '../../utils/points'
import { streakEmoji, weeklyGoalOf } from './challengeRules'

type Scan = Pick<ReceiptScanState, 'activationInfo' | 'scannedReceiptBonus' | 'weekStreak' | 'points'>

export type BonusRow = { emoji: string; label: string; amount: number }

const ACTIVATION_EMOJI = new Map([
  ['First', 'one'],
  ['Second', 'two'],
  ['Third', 'three'],
  ['Fourth', 'four'],
  ['Fifth', 'five'],
])

const activationEmoji = (ordinal: string) => ACTIVATION_EMOJI.get(ordinal) ?? ''

/** The emoji above "Success!": undefined for a scan without a bonus, empty for a bonus that has none. */
export function headlineEmoji({ activationInfo, scannedReceiptBonus: bonus, weekStreak }: Scan) {
  if (activationInfo.lastActivationBonusType) return activationEmoji(activationInfo.lastActivationBonusType)
  if (bonus?.type === TASK_TYPE_SCAN_VOLUME_BONUS) return 'tada'
  return bonus?.type === TASK_TYPE_SCAN_WEEK_STREAK_BONUS ? streakEmoji(weekStreak) : undefined
}

/** What the award is made of; nothing for a scan without a bonus. */
export function bonusRows(scan: Scan, cohort: string | undefined, streakPoints: number | undefined): BonusRow[] {
  const { scannedReceiptBonus: bonus, weekStreak, points } = scan
  const { lastActivationBonus = 0, lastActivationBonusType: ordinal } = scan.activationInfo
  if (!bonus && !lastActivationBonus) return []

  const rows: BonusRow[] = []
  if (ordinal) {
    const label = `${ordinal[0].toUpperCase()}${ordinal.slice(1)} scan`
    rows.push({ emoji: activationEmoji(ordinal), label, amount: lastActivationBonus })
  }
  if (bonus?.type === TASK_TYPE_SCAN_WEEK_STREAK_BONUS && cohort !== 'volumeOnly') {
    rows.push({
      emoji: streakEmoji(weekStreak),
      label: `${weekStreak}-Week scan streak`,
      amount: streakPoints ?? bonus.amount,
    })
  }
  if (bonus?.type === TASK_TYPE_SCAN_VOLUME_BONUS) {
    rows.push({ emoji: 'tada', label: bonus.description, amount: bonus.amount })
  }
  return [...rows, { emoji: 'page_facing_up', label: 'Receipt Scan', amount: points }]
}

/** How far this week's goal is, for `MarkedText`; undefined beyond the last goal. */
export function trackerText(cohort: string | undefined, volume: number, bonus: number | undefined) {
  const { volumeGoal, lastGoal } = weeklyGoalOf(cohort)
  if (volume > lastGoal) return undefined
  if (volume === volumeGoal || volume === lastGoal) {
    return `You got [${amountText(bonus, 'bonus pts', 'bonus pts')}] for ${volumeGoal} scans in a week. Keep scanning to earn more!`
  }
  const reward = cohort === 'combinedGradual' ? amountText(bonus, 'bonus pts', 'bonus pts') : `${amountText(bonus)}!`
  return `Scan ${volumeGoal - (volume % volumeGoal)} more by Sunday to earn [${reward}]`
}
