import { wholePoints } from '../../utils/points'
import type * as taskTypes from './taskTypes'

export type TaskType = (typeof taskTypes)[keyof typeof taskTypes]

export const INTRO_SURVEY_ID = 1

export type Transaction = {
  id: number
  date: string
  /** Dollars. */
  amount: number
  merchantName: string
  /** From the widest category to the narrowest. */
  category: string[]
  location?: { address?: string }
}

export type Survey = { id: number; surveyType: string; typeformURL?: string; aiSurveyURL?: string }

export type NativeOfferEarning = {
  NativeOfferId: number
  NativeOffer: { type: 'game' | 'action'; name: string; multiGoal: boolean }
  NativeOfferGoal: { displayName: string; goalNumber: number }
}

/** An amount of points that can be claimed, is pending, or stands in the history. */
export type TaskRecord = {
  id: number
  /** A newer server may send a type that is not listed. */
  type: TaskType
  /** Below 0 for a cash-out. */
  amount: number
  description: string
  isCompleted: boolean
  createdAt: string
  UserId: number
  retailer?: string
  /** The one field that the app adds, from the answer's `gamingTasks`. */
  isGamingRelated?: boolean
  Transaction?: Transaction
  /** `total` is in dollars. */
  Receipt?: { receiptDate: string; total: number }
  Survey?: Survey
  userNativeOfferEarning?: NativeOfferEarning
  /** `orderTotal` is in cents. */
  commissionTransaction?: { orderTotal: number }
}

export const readTask = (task: TaskRecord): TaskRecord => ({
  ...task,
  amount: wholePoints(task.amount),
  description: typeof task.description === 'string' ? task.description : '',
  createdAt: task.createdAt ?? '',
})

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
