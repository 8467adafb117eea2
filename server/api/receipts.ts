/*
 * Stores uploaded receipts and pays points for linking a retailer, syncing it and repairing it.
 * The state is one record per account, from `retailersOf`, and a payment is noted there before
 * `award` runs, so that a repeat can be recognised. A sync is saved first and then paid as a long
 * or a weekly one, depending on how far it looks back. The two `/Live` routes only save.
 */
import type { LongSync, ReceiptSync } from '../../src/api/records/receipts'
import { localDay, startOfIsoWeek, thisMonday } from '../../src/utils/dates'
import { RETAILER_NAME, RETAILER_ORDER } from '../../src/utils/retailers/retailers'
import { SECOND } from '../../src/utils/time'
import { brokenRetailersOf, dataOf, daysAgo, type Account } from '../accounts'
import { pageOf, refuse, type Request, type Routes } from '../routes'
import { pointsMapOf } from './app'
import { award } from './tasks'

const SYNC_POINTS = 5
/**
 * A sync that looks back `fromDays` or more takes the bonus path instead of the weekly one.
 */
const LONG_SYNC = { fromDays: 60, points: 10 }
/** As many as the first bonus sync covers, so that the number of those left falls by one each time. */
const CHUNK_DAYS = 60
/** The batches of one sync arrive within this time and count once. */
const SAME_SYNC = 2 * SECOND

/** `week` is its Monday. */
type Weekly = { retailer: string; week: string }

type Retailers = {
  /** Those whose first link is on record. */
  linked: string[]
  /** The weeks with a sync, newest first. */
  syncs: (Weekly & { wasUnpaid?: true })[]
  /**
   * Oldest first, unlike `syncs`: `payLongSync` appends here and searches from the end.
   */
  longSyncs: (LongSync & { createdAt: string; lookbackDays: number })[]
  /** The weeks in which a repair was rewarded. */
  repairs: Weekly[]
  extensionRewardTime: string | null
  /** Every upload that came with this account's token. `userId` is the one that its body named. */
  uploads: { retailer: unknown; userId: unknown; receipts: Record<string, unknown>[] }[]
}

/**
 * The example gets six past weeks for each of its retailers, newest first within a retailer. The
 * latest lies two weeks back, so a sync made now is still unpaid for this week.
 */
export const retailersOf = dataOf(({ example }): Retailers => ({
  linked: brokenRetailersOf(example),
  syncs: brokenRetailersOf(example).flatMap((retailer) =>
    [14, 21, 28, 35, 42, 49].map((days) => ({ retailer, week: localDay(startOfIsoWeek(daysAgo(days))) })),
  ),
  longSyncs: [],
  repairs: [],
  extensionRewardTime: null,
  uploads: [],
}))

/**
 * Nothing has to be reset when a week ends: on Monday `thisMonday()` changes and the older records
 * stop matching.
 */
const inThisWeek = (records: Weekly[]) =>
  records.filter(({ week }) => week === thisMonday()).map(({ retailer }) => retailer)

/**
 * `Object.hasOwn` keeps inherited names such as 'toString' from passing as retailers. The returned
 * key can be used to index `RETAILER_NAME`.
 */
function knownRetailer(key: unknown): string {
  if (typeof key === 'string' && Object.hasOwn(RETAILER_NAME, key)) return key
  throw refuse(400, { message: 'There is no such retailer' })
}

/**
 * Throws before it stores anything if `receipts` is not an array or is longer than `most`; exactly
 * `most` receipts are still accepted. The retailer and the user id are kept as sent, without a
 * check.
 */
function saveReceipts(account: Account, { receipts, retailerName, userId }: Request['body'], most = Infinity) {
  if (!Array.isArray(receipts) || receipts.length > most) throw refuse(400, { message: 'The receipts cannot be read' })
  retailersOf(account).uploads.push({ retailer: retailerName, userId, receipts })
}

/** Pays once per retailer and week. Returns what it paid. */
function payWeekly(account: Account, records: Weekly[], retailer: string, amount: number) {
  if (inThisWeek(records).includes(retailer)) return 0
  // Added at the front to keep the newest first, which the history route relies on for its order.
  records.unshift({ retailer, week: thisMonday() })
  award(account, { type: 'retailer_weekly', retailer, amount, description: `${RETAILER_NAME[retailer]} weekly reward` })
  return amount
}

/**
 * Batches of one sync share a retailer and a lookback. If three arrive within two seconds, the
 * first pays 10 and the others 0. Repeats are not recorded, so the time runs from the batch that
 * was paid. A sync with another lookback pays at once.
 */
function payLongSync(account: Account, retailer: string, lookbackDays: number) {
  const { longSyncs } = retailersOf(account)
  const last = longSyncs.findLast((sync) => sync.retailer === retailer)
  // Without an earlier sync the first comparison is already false, so the date of a missing record
  // is never read.
  if (last?.lookbackDays === lookbackDays && Date.now() - Date.parse(last.createdAt) < SAME_SYNC) return 0
  longSyncs.push({ retailer, lookbackDays, createdAt: daysAgo(0) })
  award(account, {
    type: 'retailer_sync',
    retailer,
    amount: LONG_SYNC.points,
    description: `${RETAILER_NAME[retailer]} bonus sync`,
  })
  return LONG_SYNC.points
}

/** The retailers whose first link pays, as a multiple of the usual bonus. */
const LINK_BONUS_FACTORS: Partial<Record<string, number>> = {
  amazon: 2,
  walmart: 1,
  target: 1,
  costco: 1,
  sams_club: 1,
  kroger: 1,
}

export const receiptsRoutes: Routes = {
  signedIn: {
    'POST /receipts/accountLink': ({ account, accounts, body }) => {
      const retailer = knownRetailer(body.retailerName)
      const { linked } = retailersOf(account)
      // A retailer without a factor gets 0 and is not added to `linked`. With a usual bonus of
      // 100, amazon would pay 200 and walmart 100.
      const amount = (LINK_BONUS_FACTORS[retailer] ?? 0) * pointsMapOf(accounts).link_retailer_account
      if (amount === 0 || linked.includes(retailer)) return { reward: 0 }
      linked.push(retailer)
      award(account, {
        type: 'link_retailer_account',
        retailer,
        amount,
        description: `Linked ${RETAILER_NAME[retailer]}`,
      })
      return { reward: amount }
    },
    'GET /receipts/linkBonus/': ({ account }) => ({ linkedRetailers: retailersOf(account).linked }),
    'GET /receipts/weeklyBonuses': ({ account }) => ({ rewardedRetailers: inThisWeek(retailersOf(account).syncs) }),
    'GET /receipts/chunkSizes': () => ({
      chunkSizes: Object.fromEntries(RETAILER_ORDER.map((key) => [key, CHUNK_DAYS])),
    }),
    'GET /receipts/longSyncs': ({ account }) => retailersOf(account).longSyncs,
    'GET /receipts/syncs': ({ account, query }): ReceiptSync[] => {
      const syncs = retailersOf(account).syncs.filter(({ retailer }) => retailer === query.retailer)
      // `TaskId` is the position in the retailer's whole list, not in the page, so the numbers run
      // on from one page to the next. `indexOf` compares by identity, so the page must hold the
      // same objects as `syncs`.
      return pageOf(syncs, query, 10).map((sync) => ({
        dataValues: { week: sync.week, TaskId: sync.wasUnpaid ? undefined : syncs.indexOf(sync) + 1 },
      }))
    },

    'POST /receipts/sync/': ({ account, body }) => {
      // Saving comes before the check of the retailer, so an upload with an unknown name stays on
      // record although the answer is a 400.
      saveReceipts(account, body, 50)
      const [retailer, days] = [knownRetailer(body.retailerName), Number(body.lookbackDays)]
      // A missing lookback becomes NaN, which fails this comparison and leads to the weekly
      // reward.
      if (days >= LONG_SYNC.fromDays) return { pointsAwarded: payLongSync(account, retailer, days) }
      return { pointsAwarded: payWeekly(account, retailersOf(account).syncs, retailer, SYNC_POINTS) }
    },
    'POST /rover/collect': ({ account, body }) => {
      saveReceipts(account, body)
      // Shares the `syncs` list with the sync route, so the two together pay a retailer once a
      // week.
      return {
        wasAwarded: payWeekly(account, retailersOf(account).syncs, knownRetailer(body.retailerName), SYNC_POINTS) > 0,
      }
    },
    'POST /Live/receipt-upload': ({ account, body }) => saveReceipts(account, body),
    'POST /Live/rover-collect': ({ account, body }) => saveReceipts(account, body),

    'POST /retailer-error-earnings/:retailer/weekly': ({ account, accounts, params }) => {
      // Repairs have a list of their own, so a repair pays even in a week whose sync was already
      // rewarded.
      payWeekly(
        account,
        retailersOf(account).repairs,
        knownRetailer(params.retailer),
        pointsMapOf(accounts).retailer_weekly,
      )
    },
    'GET /retailer-error-earnings/ineligible': ({ account }) => ({
      ineligibleRetailers: inThisWeek(retailersOf(account).repairs),
    }),
    'GET /webextension/activity': ({ account }) => ({ lastRewardTime: retailersOf(account).extensionRewardTime }),
  },
}
