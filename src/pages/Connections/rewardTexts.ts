import { ALL_RECEIPTS_MAX, EmailPurchaseCohort, MAX_INBOXES } from '../../store/emailAccounts/emailAccountsRules'
import { weeklyText, withCommas } from '../../utils/points'

const UP_TO_LIMIT = ` (up to ${MAX_INBOXES} accounts)`

/** The line under the classic layout's "Email Receipts", with its amounts in square brackets. */
export function classicEmailLine(cohort: string, weekly: number | undefined, inboxCount: number) {
  const perReceipt = `Up to [${ALL_RECEIPTS_MAX} pts/receipt]`
  const leads: Partial<Record<string, string>> = {
    [EmailPurchaseCohort.AllReceiptsV3]: perReceipt,
    [EmailPurchaseCohort.AllReceiptsWithWeekly]: `${perReceipt} + [${weeklyText(weekly)}]`,
  }
  const lead = leads[cohort] ?? `Earn [${weeklyText(weekly)}] for each email inbox by syncing your e-receipts`
  if (inboxCount < MAX_INBOXES) return `${lead}${UP_TO_LIMIT}.`
  return inboxCount === MAX_INBOXES ? `${lead}.You have linked the maximum number of accounts. 🎉` : `${lead}.`
}

type EmailOffer = { cohort: string; weekly: number | undefined; bonus: number; inboxCount: number }

/** The sectioned layout's subtitle, and the text of its row for a first inbox. */
export function emailSectionTexts({ cohort, weekly, bonus, inboxCount }: EmailOffer) {
  const perWeek = weekly === undefined ? weeklyText(weekly) : `up to ${weekly} PTS/week`
  const perReceipt = `${ALL_RECEIPTS_MAX} PTS/receipt`
  const rewards: Partial<Record<string, string>> = {
    [EmailPurchaseCohort.AllReceiptsV3]: perReceipt,
    [EmailPurchaseCohort.AllReceiptsWithWeekly]: `${perWeek} + ${perReceipt}`,
  }
  const reward = rewards[cohort] ?? perWeek
  return {
    subtitle:
      inboxCount > 0
        ? `Earn ${reward}${UP_TO_LIMIT}`
        : 'Connect your email to automatically earn points on receipt emails.',
    offer: `Earn ${bonus > 0 ? `${bonus} PTS + ` : ''}${reward}`,
  }
}

export function chatGPTReward(bonus: number, weekly: number | undefined) {
  const perWeek = weekly === undefined ? weeklyText(weekly) : `${withCommas(weekly)} PTS/week`
  return bonus > 0 ? `${withCommas(bonus)} PTS + ${perWeek}` : perWeek
}
