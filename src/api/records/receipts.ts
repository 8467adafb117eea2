import * as v from 'valibot'
import {
  flag,
  listIfSent,
  listOf,
  listOrEmpty,
  mapOf,
  maybe,
  named,
  number,
  points,
  record,
  recordOrDefaults,
  required,
  text,
  type Infer,
} from '../fields'

export const AccountLinkAnswer = record({ reward: points })
export const LinkBonusAnswer = record({ linkedRetailers: listOf(required.text) })
export const WeeklyBonusesAnswer = record({ rewardedRetailers: listOf(required.text) })
export const IneligibleRetailersAnswer = record({ ineligibleRetailers: listIfSent(required.text) })
export const ChunkSizesAnswer = record({ chunkSizes: mapOf(required.number) })
/** Without the field nothing was paid. */
export const RoverCollectAnswer = record({ wasAwarded: flag })

/** The receipts are saved whatever the body says. */
export const SyncAnswer = recordOrDefaults({ pointsAwarded: points })

/** Without a time there has never been a reward. */
export const ExtensionActivityAnswer = record({ lastRewardTime: v.nullish(required.text, null) })

/** One history sync on record. Only their number per retailer matters. */
export const LongSync = record({ retailer: required.text })
export type LongSync = Infer<typeof LongSync>

export const LongSyncsAnswer = listOf(LongSync)

/** One week of a retailer's sync history. */
const ReceiptSync = record({ dataValues: record({ week: required.text, TaskId: maybe(required.id) }) })
export type ReceiptSync = Infer<typeof ReceiptSync>

export const ReceiptSyncsAnswer = listOf(ReceiptSync)

/** Prices are dollars. */
const ScannedReceiptProduct = record({ productDescription: text, totalPrice: number })
export type ScannedReceiptProduct = Infer<typeof ScannedReceiptProduct>

const ScannedReceipt = record({
  merchantName: text,
  receiptDate: text,
  products: listOrEmpty(ScannedReceiptProduct),
  total: number,
})
export type ScannedReceipt = Infer<typeof ScannedReceipt>

const ReceiptScanBonus = record({
  type: named<'scan_volume_bonus' | 'scan_week_streak_bonus'>(),
  description: text,
  amount: points,
})
export type ReceiptScanBonus = Infer<typeof ReceiptScanBonus>

export const ReceiptScanResult = record({
  receipt: ScannedReceipt,
  /** The whole award, bonuses included. */
  points: required.points,
  bonus: maybe(ReceiptScanBonus),
  /** `type` is an ordinal word, "First" to "Fifth". */
  activation: maybe(record({ bonus: points, type: text })),
})
export type ReceiptScanResult = Infer<typeof ReceiptScanResult>

const NextActivation = record({
  /** 0 when none is on offer. */
  nextActivationBonus: maybe(required.points),
  /** Minutes from now; 0 without a deadline. */
  nextActivationTimeLimit: maybe(required.number),
  nextActivationBonusType: maybe(required.text),
})
export type NextActivation = Infer<typeof NextActivation>

export const ReceiptScanInfo = record({
  receiptScanPoints: points,
  activationInfo: maybe(NextActivation),
  weekScanVolume: number,
  weekStreak: number,
  activeThisWeek: flag,
})
export type ReceiptScanInfo = Infer<typeof ReceiptScanInfo>
