import { safeParse } from 'valibot'
import { listOf, record, type Schema } from '../api/fields'
import { BankFeeSummaries } from '../api/records/bankFees'
import { CustomPolicy, Refusal } from '../api/records/consents'
import { HealthSources } from '../api/records/health'
import { PlaidLink } from '../api/records/links'
import { PointsSystemMap } from '../api/records/pointsSystem'
import { PendingReferral } from '../api/records/referral'
import { CurrentUser } from '../api/records/user'
import { TodayVideo, VideoDailyStreak } from '../api/records/videos'
import type { RootState } from './rootReducer'

type Fields = Record<string, unknown>

type StoredRecords = {
  [Section in keyof RootState]?: { [Field in keyof RootState[Section]]?: () => Schema<RootState[Section][Field]> }
}

/** The persisted fields that hold records of the server. Functions, so that a schema is built only when it is used. */
const STORED_RECORDS: StoredRecords = {
  auth: { currentUser: () => CurrentUser },
  bankFees: { allBankFeeData: () => BankFeeSummaries },
  health: { sources: () => HealthSources },
  linkedAccount: { plaidLinks: () => listOf(PlaidLink) },
  pointsSystem: { pointsSystemMap: () => PointsSystemMap },
  policyAuthorization: { customPolicies: () => listOf(CustomPolicy) },
  refusals: { list: () => listOf(Refusal) },
  referral: { pendingReferrals: () => listOf(PendingReferral) },
  video: { todayVideos: () => listOf(TodayVideo), streak: () => record({ daily: VideoDailyStreak }) },
}

// Two initial values hold the time at which they were made.
const fingerprint = (value: unknown) =>
  JSON.stringify(value, (name, field) => (name === 'createdAt' || name === 'expiresAt' ? undefined : field))

// A list is compared by its length first: serialising a long one takes longer than checking it.
const isInitial = (stored: unknown, start: unknown) =>
  (!Array.isArray(stored) || (Array.isArray(start) && stored.length === start.length)) &&
  fingerprint(stored) === fingerprint(start)

/**
 * Checks the records of a restored section; an invalid one is replaced by its initial value. A value that is still the
 * initial one is not checked, which keeps valibot out of a signed-out start.
 */
export function checkStoredRecords(key: keyof RootState, section: Fields, initial: Fields): Fields {
  const schemas = (STORED_RECORDS[key] ?? {}) as Record<string, () => Schema>
  const checked = Object.entries(schemas).map(([name, schema]) => {
    const [stored, start] = [section[name], initial[name]]
    if (isInitial(stored, start)) return [name, start]
    const result = safeParse(schema(), stored)
    return [name, result.success ? result.output : start]
  })
  return { ...section, ...Object.fromEntries(checked) }
}
