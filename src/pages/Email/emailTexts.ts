import {
  ALL_RECEIPTS_MAX,
  EMAIL_LINKING_INCENTIVE_PTS,
  EmailPurchaseCohort,
} from '../../store/emailAccounts/emailAccountsRules'
import { withCommas, weeklyText } from '../../utils/points'

export type EmailOffer = {
  /** Of `EMAIL_PURCHASE_V3`. */
  isExperimentEnabled: boolean
  cohortName: string
  /** The points for a week, once they are known. */
  weekly: number | undefined
  /** Whether this link earns the bonus. */
  hasBonus: boolean
}

const BONUS = `${withCommas(EMAIL_LINKING_INCENTIVE_PTS)} pts`
const PER_RECEIPT = `[${ALL_RECEIPTS_MAX} pts/receipt]`
const perWeek = (weekly: number | undefined) => `[${weeklyText(weekly)}]`

export function descriptionOf({ isExperimentEnabled, cohortName, weekly, hasBonus }: EmailOffer) {
  const isKnown = weekly !== undefined
  if (!isExperimentEnabled) {
    return hasBonus
      ? `Earn [${BONUS}] for setting up and ${isKnown ? 'up ' : ''}${perWeek(weekly)} when connected.`
      : `Earn ${perWeek(weekly)} when connected`
  }
  const paysWeeklyToo = cohortName === EmailPurchaseCohort.AllReceiptsWithWeekly
  if (!hasBonus)
    return `Earn up to [${ALL_RECEIPTS_MAX} pts${paysWeeklyToo && isKnown ? ` + ${weeklyText(weekly)}` : ''}] per purchase`
  if (paysWeeklyToo) return `Earn [${BONUS}] for linking, ${perWeek(weekly)} and ${PER_RECEIPT} when connected.`
  return cohortName === EmailPurchaseCohort.AllReceiptsV3
    ? `Earn [${BONUS}] for linking and ${PER_RECEIPT} when connected.`
    : `Earn [${BONUS}] for setting up and ${perWeek(weekly)} when connected.`
}

export function benefitsOf({ isExperimentEnabled, cohortName, weekly, hasBonus }: EmailOffer) {
  const paysWeeklyToo = cohortName === EmailPurchaseCohort.AllReceiptsWithWeekly
  return [
    hasBonus ? `Connect your Gmail and get [${BONUS}]` : 'Connect your Gmail',
    `Open Zuvi to automatically sync receipts ${paysWeeklyToo ? `and get ${perWeek(weekly)}` : '(no action needed!)'}`,
    isExperimentEnabled ? `Earn up to ${PER_RECEIPT}` : `Earn ${perWeek(weekly)} for staying\nconnected`,
  ] as const
}

export function successOf({ isExperimentEnabled, weekly, hasBonus }: EmailOffer) {
  if (isExperimentEnabled) {
    const syncs = `Open Zuvi to automatically sync and get up to ${PER_RECEIPT}.`
    const bonus = `You'll get [${BONUS}] when your receipts have synced.`
    return { title: 'Successfully Linked!', lines: hasBonus ? [bonus, syncs] : [syncs] }
  }
  const syncs = `Receipts will sync automatically when you open Zuvi, earning you ${perWeek(weekly)} !`
  return { title: 'Success!', lines: hasBonus ? [`You will be rewarded [${BONUS}!]`, syncs] : [syncs] }
}
