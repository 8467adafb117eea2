// What the phone itself keeps between two starts. The copy may be old or damaged, so it is checked like an answer.
import * as v from 'valibot'
import { flag, listOf, number, partial, record, required, text, type Infer } from '../fields'
import { NativeOffer } from './offers'
import { LongSync } from './receipts'

/** A game that has been featured, as it was then. */
export const FeaturedGameRecord = record({ game: NativeOffer, featuredDate: text })
export type FeaturedGameRecord = Infer<typeof FeaturedGameRecord>

const idOfRecord = v.pipe(
  record({ game: record({ id: required.number }) }),
  v.transform(({ game }) => game.id),
)

/** The id of a game that has been featured. Earlier versions stored its whole `FeaturedGameRecord`. */
export const FeaturedGameId = v.union([required.number, idOfRecord])

/** A store visit that earns a video. `date` identifies it. */
export const LocationVideoReward = record({ date: required.text, completed: flag, merchantName: text })
export type LocationVideoReward = Infer<typeof LocationVideoReward>

export const NudgeCounter = record({ lastShown: text, showCount: number })
export type NudgeCounter = Infer<typeof NudgeCounter>

/** Of a shop's record only the texts, numbers and lists that functions for their kind are called with. */
export const StoredRetailer = partial({
  name: required.text,
  zuviName: required.text,
  account: required.text,
  merchantId: required.number,
  lastSyncedAt: required.text,
  furthestBack: required.text,
  lastTimeSuggestedLink: required.text,
  longSyncs: listOf(LongSync),
  logins: listOf(record({ id: required.text })),
})
