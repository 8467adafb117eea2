/*
 * Pays for scanned receipts and reports how far the user is with the scan bonuses. The scan times,
 * newest first, are the only progress stored: activations, weekly volume and streak are worked out
 * from them. The order within a scan matters. The receipt is checked before anything is recorded,
 * the activation is looked up before the new time is added, and the challenge is judged after it.
 */
import type { ReceiptScanBonus, ReceiptScanInfo } from '../../src/api/records/receipts'
import { addDays, isOlderThanDays, localDay, startOfIsoWeek, thisMonday } from '../../src/utils/dates'
import { isRecord } from '../../src/utils/records'
import { MINUTE } from '../../src/utils/time'
import { dataOf, daysAgo, type Account } from '../accounts'
import { refuse, type Request, type Routes } from '../routes'
import { pointsMapOf } from './app'
import { award } from './tasks'

type SignedIn = Request & { account: Account }

const MAX_AGE_DAYS = 30
const MOST_SCANS_A_DAY = 15

/** The bonuses of a user's first scans. All but the first must be earned within a week of the first. */
const ACTIVATIONS = [
  { type: 'First', bonus: 100 },
  { type: 'Second', bonus: 50 },
  { type: 'Third', bonus: 25 },
  { type: 'Fourth', bonus: 25 },
  { type: 'Fifth', bonus: 25 },
]
const ACTIVATION_DAYS = 7

/** What a scan pays, and when the user has scanned, newest first. */
export const scansOf = dataOf(({ example }) => ({
  points: 5,
  times: example === 'ann' ? [daysAgo(7), daysAgo(14)] : [],
}))

/**
 * An account outside the experiment gets an empty name, which matches no cohort below.
 */
const cohortOf = ({ account }: SignedIn) => account.experiments.RECEIPT_SCAN_V3?.name ?? ''

/**
 * Tests the prefix, so 'combinedGradual' counts as combined too.
 */
const isCombined = (request: SignedIn) => cohortOf(request).startsWith('combined')

/**
 * Counts back from last week until a week without scans, then adds this week if it has one. A week
 * that is still empty does not break the streak: scans 7 and 14 days ago give a streak of 2, and a
 * scan today makes it 3.
 */
function scanWeeksOf(account: Account) {
  const weeks = scansOf(account).times.map((time) => localDay(startOfIsoWeek(time)))
  const scansIn = (weeksBack: number) =>
    weeks.filter((week) => week === localDay(addDays(thisMonday(), -7 * weeksBack))).length
  const activeThisWeek = scansIn(0) > 0
  let earlierWeeks = 0
  while (scansIn(earlierWeeks + 1) > 0) earlierWeeks++
  return { weekScanVolume: scansIn(0), weekStreak: earlierWeeks + Number(activeThisWeek), activeThisWeek }
}

/** What the next scan would earn as one of the user's first; `minutes` is 0 without a deadline. */
function nextActivation(request: SignedIn) {
  const { times } = scansOf(request.account)
  // The number of scans so far picks the bonus: 0 gives 'First', 4 gives 'Fifth', and from 5 on
  // there is none. The newest come first, so the last entry is the user's first scan.
  const [offer, firstScan] = [ACTIVATIONS.at(times.length), times.at(-1)]
  if (!offer || !isCombined(request)) return undefined
  if (!firstScan) return { ...offer, minutes: 0 }
  const minutes = Math.floor((addDays(firstScan, ACTIVATION_DAYS).getTime() - Date.now()) / MINUTE)
  // Less than a full minute rounds down to 0, which would read as no deadline, so the offer ends
  // there.
  return minutes > 0 ? { ...offer, minutes } : undefined
}

/** The challenge that the scan just recorded has completed. */
function challengeBonus(request: SignedIn): ReceiptScanBonus | undefined {
  const { weekScanVolume, weekStreak } = scanWeeksOf(request.account)
  const { scan_volume_bonus: volume, scan_week_streak_bonus: streak } = pointsMapOf(request.accounts)
  const isGradual = cohortOf(request) === 'combinedGradual'
  // Tests for the exact count, so only the scan that reaches it pays. The seventh scan of a week
  // earns the bonus and the eighth does not; in 'combinedGradual' it is the fifth and the tenth.
  if ((isGradual ? [5, 10] : [7]).includes(weekScanVolume)) {
    const amount = isGradual ? volume.COMBINED_GRADUAL_BONUS : volume.VOLUME_ONLY_AND_COMBINED_BONUS
    return { type: 'scan_volume_bonus', description: `${weekScanVolume} scans in a week`, amount }
  }
  // Only the first scan of a week can earn the streak bonus, and only if last week had a scan as
  // well.
  if (!isCombined(request) || weekScanVolume > 1 || weekStreak < 2) return undefined
  return { type: 'scan_week_streak_bonus', description: `${weekStreak}-week scan streak`, amount: streak }
}

/**
 * Throws before the scan is recorded, so a refused receipt uses up none of the day's 15 scans and
 * no activation.
 */
function readReceipt({ account, body }: SignedIn) {
  if (scansOf(account).times.filter((time) => localDay(time) === localDay()).length >= MOST_SCANS_A_DAY) {
    const message = `You can scan ${MOST_SCANS_A_DAY} receipts a day. Please come back tomorrow.`
    throw refuse(400, { code: 'limit', title: "That's all for today", message, retryType: 'none' })
  }
  if (!isRecord(body.receipt)) {
    const message = 'Lay it flat in good light, with the store and the total in view.'
    throw refuse(400, { code: 'unreadable', title: "We couldn't read that receipt", message, retryType: 'same' })
  }
  // The defaults fill in absent fields. A receipt without a date counts as one of today and passes
  // the age check.
  const { merchantName = 'Unknown store', date = daysAgo(0), products = [], total = 0 } = body.receipt
  if (isOlderThanDays(String(date), MAX_AGE_DAYS)) {
    const message = `Only receipts of the last ${MAX_AGE_DAYS} days earn points.`
    throw refuse(400, { code: 'expired', title: 'This receipt is too old', message, retryType: 'different' })
  }
  return { merchantName, receiptDate: date, products, total }
}

export const scansRoutes: Routes = {
  signedIn: {
    'POST /receipts/scan': (request) => {
      const { account } = request
      const receipt = readReceipt(request)
      // Must run before `unshift`: with the new time in the list, the first scan would be offered
      // the second bonus.
      const offer = nextActivation(request)
      const { points, times } = scansOf(account)
      times.unshift(daysAgo(0))
      // Needs the new time in the list, since it looks for the count that this scan has just
      // reached.
      const bonus = challengeBonus(request)

      // The activation is paid within the scan's own award, while a challenge gets a separate one.
      // A first scan in a combined cohort gives 5 + 100 = 105.
      const amount = points + (offer?.bonus ?? 0)
      award(account, { type: 'receipt_scan', amount, description: 'Receipt scan' })
      if (bonus) award(account, bonus)
      const activation = offer && { type: offer.type, bonus: offer.bonus }
      return { receipt, bonus, activation, points: amount + (bonus?.amount ?? 0) }
    },
    'GET /receipts/info': (request): ReceiptScanInfo => {
      // Both no offer and no deadline give 0 minutes. The bonus tells them apart, as it is 0 only
      // without an offer.
      const { bonus = 0, minutes = 0, type = '' } = nextActivation(request) ?? {}
      return {
        receiptScanPoints: scansOf(request.account).points,
        activationInfo: { nextActivationBonus: bonus, nextActivationTimeLimit: minutes, nextActivationBonusType: type },
        ...scanWeeksOf(request.account),
      }
    },
  },
}
