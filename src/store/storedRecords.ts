import * as v from 'valibot'
import { listOf, mapOf, maybe, orNull, record, required, type Schema } from '../api/fields'
import { BankFeeSummaries } from '../api/records/bankFees'
import { CustomPolicy, Refusal, type PolicyType } from '../api/records/consents'
import { HealthSources } from '../api/records/health'
import { PlaidLink } from '../api/records/links'
import { AnsweredSurvey, Owed } from '../api/records/owed'
import { PointsSystemMap } from '../api/records/pointsSystem'
import { PendingReferral } from '../api/records/referral'
import {
  FeaturedGameId,
  FeaturedGameRecord,
  LocationVideoReward,
  NudgeCounter,
  StoredRetailer,
} from '../api/records/stored'
import { CurrentUser } from '../api/records/user'
import { TodayVideo, VideoDailyStreak } from '../api/records/videos'
import type { RootState } from './rootReducer'

type Fields = Record<string, unknown>

export const PERSISTED = [
  'auth',
  'referral',
  'linkedAccount',
  'staleSignIns',
  'bankFees',
  'rokt',
  'health',
  'video',
  'location',
  'pointsSystem',
  'appUsage',
  'featuredGame',
  'localStorage',
  'policyAuthorization',
  'refusals',
  'owed',
] as const satisfies (keyof RootState)[]

type Persisted = (typeof PERSISTED)[number]

/** One line for each field that holds a list or a record: whatever is missing here does not compile. */
type SchemasOf<Section> = {
  [Field in keyof Section as NonNullable<Section[Field]> extends object ? Field : never]-?: () => Schema<Section[Field]>
}

/** Functions, so that a schema is built only when it is used. */
const STORED_RECORDS: { [Key in Persisted]: SchemasOf<Omit<RootState[Key], PolicyType>> } = {
  appUsage: {},
  auth: { currentUser: () => CurrentUser },
  bankFees: { allBankFeeData: () => BankFeeSummaries },
  featuredGame: {
    featuredGame: () => orNull(FeaturedGameRecord),
    previouslyFeaturedGames: () => listOf(FeaturedGameId),
    quickGamingRewards: () => listOf(required.text),
  },
  health: {
    sources: () => HealthSources,
    healthKitPermissions: () => listOf(required.text),
    googleFitPermissions: () => listOf(required.text),
  },
  linkedAccount: {
    plaidLinks: () => listOf(PlaidLink),
    chunkSizes: () => mapOf(required.number),
    linkedRetailers: () => mapOf(StoredRetailer),
    roverLinkedRetailers: () => mapOf(StoredRetailer),
  },
  localStorage: { offerWallAttNudge: () => record({ zuviATTReminder: NudgeCounter, gameAttReminder: NudgeCounter }) },
  location: { lastTimeSuggested: () => listOf(required.text) },
  owed: { list: () => listOf(Owed), surveys: () => listOf(AnsweredSurvey), dataRewards: () => listOf(required.number) },
  pointsSystem: { pointsSystemMap: () => PointsSystemMap },
  policyAuthorization: { customPolicies: () => maybe(listOf(CustomPolicy)) },
  refusals: { list: () => listOf(Refusal) },
  referral: { pendingReferrals: () => listOf(PendingReferral) },
  rokt: {},
  staleSignIns: { shops: () => listOf(required.text), signedInTo: () => listOf(required.text) },
  video: {
    todayVideos: () => listOf(TodayVideo),
    locationVideoRewards: () => listOf(LocationVideoReward),
    streak: () => record({ daily: VideoDailyStreak }),
  },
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
export function checkStoredRecords(key: Persisted, section: Fields, initial: Fields): Fields {
  const schemas = STORED_RECORDS[key] as Record<string, () => Schema>
  const checked = Object.entries(schemas).map(([name, schema]) => {
    const [stored, start] = [section[name], initial[name]]
    if (isInitial(stored, start)) return [name, start]
    const result = v.safeParse(schema(), stored)
    return [name, result.success ? result.output : start]
  })
  return { ...section, ...Object.fromEntries(checked) }
}
