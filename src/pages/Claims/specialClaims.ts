import type { TaskRecord } from '../../api/records/task'
import { TASK_TYPE_GAMING_WEEK_STREAK_BONUS } from '../../api/records/taskTypes'
import type { LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { addDays, readDate } from '../../utils/dates'
import { isDailyAppReward, isOfferWallEarning, isPurchase } from './taskRules'

/** A screen that follows a claim and invites the user to a further way of earning. */
export type SpecialClaim =
  | {
      kind: 'Gaming' | 'LocationRewardOffer' | 'PartnerDeal' | 'ClaimableGamesOffers' | 'GameStreak' | 'LastDailyReward'
    }
  | { kind: 'LinkRetailer'; retailer: string }

export type ClaimFacts = {
  currentTasks: TaskRecord[]
  lastSpecialOfferDate: string | null
  lastGamingOfferDate: string | null
  roverRetailers: readonly string[]
  linkedRetailers: LinkedRetailers
  roverLinkedRetailers: LinkedRetailers
  isBannedFromGames: boolean
  isLocationClaimAvailable: boolean
  isDealActive: boolean
}

const WEEK = 7

/** False for a time in the future, which a wrong clock has noted. */
const isWithinDays = (days: number, time: string | null | undefined) =>
  !!time && readDate(time) >= addDays(Date.now(), -days) && readDate(time).getTime() <= Date.now()

function maySuggestLink(retailer: string, { roverRetailers, linkedRetailers, roverLinkedRetailers }: ClaimFacts) {
  const link = (roverRetailers.includes(retailer) ? roverLinkedRetailers : linkedRetailers)[retailer]
  if (!link) return true
  // The time of a suggestion is kept in this map, whichever partner serves the retailer.
  return link.status !== 'LINKED' && !isWithinDays(WEEK, linkedRetailers[retailer]?.lastTimeSuggestedLink)
}

function afterPurchase(task: TaskRecord, facts: ClaimFacts): SpecialClaim | undefined {
  const { isGamingRelated, retailer, Transaction } = task
  const maySuggestGames = !facts.isBannedFromGames && !isWithinDays(WEEK, facts.lastSpecialOfferDate)
  if (isGamingRelated && maySuggestGames) return { kind: 'Gaming' }
  if (retailer && maySuggestLink(retailer, facts)) return { kind: 'LinkRetailer', retailer }
  if (Transaction?.location?.address && facts.isLocationClaimAvailable) return { kind: 'LocationRewardOffer' }
  return facts.isDealActive ? { kind: 'PartnerDeal' } : undefined
}

const isLastDailyReward = (task: TaskRecord, { currentTasks }: ClaimFacts) =>
  isDailyAppReward(task) && currentTasks.filter((other) => isDailyAppReward(other) && !other.isCompleted).length === 1

/** The screen to show after this claim, if any. Uses the state from before the claim. */
export function specialClaimFor(task: TaskRecord, facts: ClaimFacts): SpecialClaim | undefined {
  if (isPurchase(task)) return afterPurchase(task, facts)
  if (isOfferWallEarning(task) && !isWithinDays(1, facts.lastGamingOfferDate)) return { kind: 'ClaimableGamesOffers' }
  if (task.type === TASK_TYPE_GAMING_WEEK_STREAK_BONUS) return { kind: 'GameStreak' }
  return isLastDailyReward(task, facts) ? { kind: 'LastDailyReward' } : undefined
}
