import { expect, test } from 'vitest'
import { startStore, startTestPhone } from '../../simulator/startTestApp'
import { RETAILER_BASE } from './linkedAccount/linkedRetailer'
import { migrate, VERSION } from './migrations'

const linked = { status: 'LINKED', longSyncs: [{ retailer: 'amazon' }] }

async function startFrom(version: number, sections: object) {
  const { phone } = await startTestPhone()
  phone.setup.disk.setItem('root', JSON.stringify({ version, sections }))
  return (await startStore()).state()
}

test('the oldest copy keeps its links and gains all that was added since', () => {
  const sections = migrate(
    {
      linkedAccount: { plaidLinks: [{ id: 1 }], linkedRetailers: { target: linked } },
      linkedAccountNew: { linkedRetailers: { amazon: linked, costco: linked }, chunkSizes: { amazon: 30 } },
      referral: { referringUserId: 7 },
    },
    -1,
  )
  const unlinked = {
    status: 'UNLINKED',
    isSyncing: false,
    hasQualifyingTransactions: false,
    hasReset: false,
    longSyncs: [],
  }

  expect(Object.keys(sections)).toEqual(['linkedAccount', 'referral', 'video'])
  expect(sections.linkedAccount).toEqual({
    plaidLinks: [{ id: 1 }],
    linkedRetailers: {
      ...RETAILER_BASE,
      amazon: { status: 'LINKED', longSyncs: [] },
      sams_club: unlinked,
      costco: { ...unlinked, hasDoneLongSync: false },
    },
    chunkSizes: {},
    roverLinkedRetailers: { linkedRetailers: {}, isLoading: false },
  })
})

test('a copy of version 4 keeps its long syncs and chunk sizes', () => {
  const { linkedAccount } = migrate(
    { linkedAccount: { linkedRetailers: { costco: linked }, chunkSizes: { costco: 30 } } },
    4,
  )
  expect(linkedAccount).toMatchObject({
    linkedRetailers: { ...RETAILER_BASE, costco: linked },
    chunkSizes: { costco: 30 },
  })
})

test('a copy of version 6 only starts its video streak anew', () => {
  const linkedAccount = { roverLinkedRetailers: { amazon: linked } }
  const video = { seen: 2, streak: { weekly: 3, daily: { dailyStreak: 5, todayVideos: ['one'] } } }
  const daily = {
    dailyStreak: 0,
    day: 0,
    activeToday: false,
    forecast: [],
    totalEarnings: 0,
    todayVideos: ['one'],
    expiresAt: expect.any(String),
  }

  expect(migrate({ linkedAccount, video }, 6)).toEqual({
    linkedAccount,
    video: { seen: 2, streak: { weekly: 3, daily } },
  })
})

test('a copy of the present version stays as it is', () => {
  const sections = { video: { streak: { daily: { dailyStreak: 5 } } } }
  expect(VERSION).toBe(7)
  expect(migrate(sections, 7)).toBe(sections)
})

test('a copy on which a migration fails starts the app from the initial state', async () => {
  const { auth } = await startFrom(0, { auth: { isLoggedIn: true, currentUser: { id: 1 } } })
  expect(auth).toMatchObject({ isLoggedIn: false, currentUser: { id: null } })
})

test('links come back without what is damaged, and nothing waits for work that ended with the app', async () => {
  const { linkedAccount } = await startFrom(7, {
    linkedAccount: {
      isLoading: true,
      plaidLinks: [null, { id: 1, isExpired: true }],
      linkedRetailers: { amazon: { status: 'LINKED', isSyncing: true, longSyncs: null }, target: null },
      roverLinkedRetailers: { isLoading: false, walmart: { status: 'ERROR', isManualSyncing: true } },
    },
  })

  expect(linkedAccount).toEqual({
    isLoading: false,
    plaidLinks: [{ id: 1, isExpired: true, institutionName: '', institutionLogo: '' }],
    linkedRetailers: { amazon: { status: 'LINKED', isSyncing: false } },
    roverLinkedRetailers: { walmart: { status: 'ERROR', isManualSyncing: false } },
    chunkSizes: {},
    lastExtensionActiveDate: null,
  })
})
