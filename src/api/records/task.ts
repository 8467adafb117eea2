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
  someOf,
  text,
  type Infer,
} from '../fields'
import { offerType } from './offers'
import type * as taskTypes from './taskTypes'

export type TaskType = (typeof taskTypes)[keyof typeof taskTypes]

export const INTRO_SURVEY_ID = 1

const Transaction = record({
  id: number,
  date: text,
  /** Dollars. */
  amount: number,
  merchantName: text,
  /** From the widest category to the narrowest. */
  category: listOrEmpty(required.text),
  location: maybe(record({ address: maybe(required.text) })),
})
export type Transaction = Infer<typeof Transaction>

const Survey = record({
  id: number,
  surveyType: text,
  typeformURL: maybe(required.text),
  aiSurveyURL: maybe(required.text),
})
export type Survey = Infer<typeof Survey>

const NativeOfferEarning = record({
  NativeOfferId: number,
  NativeOffer: recordOrDefaults({ type: offerType, name: text, multiGoal: flag }),
  NativeOfferGoal: recordOrDefaults({ displayName: text, goalNumber: number }),
})
type NativeOfferEarning = Infer<typeof NativeOfferEarning>

/** An amount of points that is claimable, pending, or in the history. */
const TaskRecord = record({
  id: required.number,
  type: named<TaskType>(),
  /** Below 0 for a cash-out. */
  amount: points,
  description: text,
  isCompleted: flag,
  createdAt: text,
  UserId: number,
  retailer: maybe(required.text),
  /** The one field that the app adds, from the answer's `gamingTasks`. */
  isGamingRelated: maybe(required.flag),
  Transaction: maybe(Transaction),
  /** `total` is in dollars. */
  Receipt: maybe(record({ receiptDate: text, total: number })),
  Survey: maybe(Survey),
  userNativeOfferEarning: maybe(NativeOfferEarning),
  /** `orderTotal` is in cents. */
  commissionTransaction: maybe(record({ orderTotal: number })),
})
export type TaskRecord = Infer<typeof TaskRecord>

export const IncompleteTasksAnswer = record({
  tasks: listIfSent(TaskRecord),
  gamingTasks: maybe(mapOf(required.flag)),
  noRecentTasks: required.flag,
})

export const HistoryPage = record({
  tasks: listOf(TaskRecord),
  points: required.points,
  allTimePoints: required.points,
})
export type HistoryPage = Infer<typeof HistoryPage>

export const PendingTasksAnswer = record({ pendingTasks: listOf(TaskRecord), pendingPoints: required.points })
export const ScreenOutAnswer = someOf({ amount: required.points, originalAmount: required.points })
export const AppReviewAnswer = record({ shouldShowAppReview: required.flag })
export const ExperianTokenAnswer = record({ token: required.text })

export type AppReview = { rating: number; feedback: string }

export type ExperianRequest = {
  customer: {
    currentAddress: { street: string; line2?: string; city: string; state: string; zip: string }
    email: string
    name: { first: string; last: string }
    /** The first three, next three and last four digits. */
    phone: { area: string; city: string; number: string }
  }
}
