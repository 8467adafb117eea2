import { isRecord } from '../utils/records'
import { RETAILER_BASE } from './linkedAccount/linkedRetailer'

type Fields = Record<string, unknown>

export type StoredSections = Record<string, Fields | undefined>

type Migration = (sections: StoredSections) => StoredSections

function required(value: unknown): Fields {
  if (!isRecord(value)) throw new Error('The stored copy lacks a record')
  return value
}

const orEmpty = (value: unknown): Fields => (isRecord(value) ? value : {})

const inLinkedAccount =
  (changed: (linkedAccount: Fields) => Fields): Migration =>
  (sections) => {
    const linkedAccount = required(sections.linkedAccount)
    return { ...sections, linkedAccount: { ...linkedAccount, ...changed(linkedAccount) } }
  }

const inRetailers = (changed: (retailers: Fields) => Fields) =>
  inLinkedAccount(({ linkedRetailers }) => ({ linkedRetailers: changed(orEmpty(linkedRetailers)) }))

const joinLinkedAccounts: Migration = ({ linkedAccountNew, ...sections }) => ({
  ...sections,
  linkedAccount: { ...sections.linkedAccount, ...linkedAccountNew },
})

const addWarehouseClubs = inRetailers((retailers) => {
  const unlinked = { status: 'UNLINKED', isSyncing: false, hasQualifyingTransactions: false, hasReset: false }
  return { ...retailers, sams_club: unlinked, costco: { ...unlinked, hasDoneLongSync: false } }
})

const addMissingRetailers = inRetailers((retailers) => ({ ...RETAILER_BASE, ...retailers }))

const addLongSyncs = inRetailers((retailers) =>
  Object.fromEntries(
    Object.entries(retailers).map(([key, retailer]) => [key, { ...orEmpty(retailer), longSyncs: [] }]),
  ),
)

const addChunkSizes = inLinkedAccount(() => ({ chunkSizes: {} }))

const addRover = inLinkedAccount(() => ({ roverLinkedRetailers: { linkedRetailers: {}, isLoading: false } }))

const restartVideoStreak: Migration = (sections) => {
  const video = orEmpty(sections.video)
  const streak = orEmpty(video.streak)
  const start = { dailyStreak: 0, day: 0, activeToday: false, forecast: [], totalEarnings: 0 }
  const daily = { ...orEmpty(streak.daily), ...start, expiresAt: new Date().toISOString() }
  return { ...sections, video: { ...video, streak: { ...streak, daily } } }
}

/** A migration's index is the version it migrates to. Add at the end; never change one that has shipped. */
const MIGRATIONS = [
  joinLinkedAccounts,
  addWarehouseClubs,
  addMissingRetailers,
  addLongSyncs,
  addChunkSizes,
  addMissingRetailers,
  addRover,
  restartVideoStreak,
]

export const VERSION = MIGRATIONS.length - 1

/** Migrates persisted sections to the current version. May throw on corrupted data. */
export function migrate(sections: StoredSections, version: number): StoredSections {
  return MIGRATIONS.filter((_, leadsTo) => leadsTo > version).reduce((copy, migration) => migration(copy), sections)
}
