import { expect, test, vi } from 'vitest'
import type { TaskRecord } from '../../api/records/task'
import { addDays } from '../../utils/dates'
import { specialClaimFor, type ClaimFacts, type SpecialClaim } from './specialClaims'
import { aPurchase, aTask } from './tasks.testSetup'

const NOW = '2025-03-20T12:00:00'

const ago = (days: number) => addDays(NOW, -days).toISOString()

const FACTS: ClaimFacts = {
  currentTasks: [],
  lastSpecialOfferDate: null,
  lastGamingOfferDate: null,
  roverRetailers: [],
  linkedRetailers: {},
  roverLinkedRetailers: {},
  isBannedFromGames: false,
  isLocationClaimAvailable: true,
  isDealActive: true,
}

const inStore = { location: { address: '1 Pier Road' } }
const everything = aPurchase(inStore, { isGamingRelated: true, retailer: 'target' })
const atTarget = aPurchase(inStore, { retailer: 'target' })
const daily = aTask('android_apps_usage_daily')
const playtime = aTask('android_games_playtime_daily')
const suggested = (days: number) => ({ linkedRetailers: { target: { lastTimeSuggestedLink: ago(days) } } })
const linked = { target: { status: 'LINKED' } } as const

test.each<[string, TaskRecord, Partial<ClaimFacts>, SpecialClaim['kind'] | undefined]>([
  ['games come first', everything, {}, 'Gaming'],
  ['games, a week after the last', everything, { lastSpecialOfferDate: ago(7) }, 'LinkRetailer'],
  ['games, more than a week after', everything, { lastSpecialOfferDate: ago(8) }, 'Gaming'],
  ['games, after a clock that was ahead', everything, { lastSpecialOfferDate: ago(-30) }, 'Gaming'],
  ['games for a banned user', everything, { isBannedFromGames: true }, 'LinkRetailer'],
  ['a retailer suggested 6 days ago', atTarget, suggested(6), 'LocationRewardOffer'],
  ['a retailer suggested 8 days ago', atTarget, suggested(8), 'LinkRetailer'],
  ['a linked retailer', atTarget, { linkedRetailers: linked }, 'LocationRewardOffer'],
  ['linked with Rover', atTarget, { roverRetailers: ['target'], roverLinkedRetailers: linked }, 'LocationRewardOffer'],
  ['linked with the wrong partner', atTarget, { roverRetailers: ['target'], linkedRetailers: linked }, 'LinkRetailer'],
  ['location rewards not on offer', aPurchase(inStore), { isLocationClaimAvailable: false }, 'PartnerDeal'],
  ['a purchase without an address', aPurchase({ location: { address: '' } }), { isDealActive: false }, undefined],
  ['the first offer of the day', aTask('offer_wall_adjoe'), { lastGamingOfferDate: ago(2) }, 'ClaimableGamesOffers'],
  ['the second offer of the day', aTask('offer_wall_native'), { lastGamingOfferDate: ago(0) }, undefined],
  ['a BitLabs game', aTask('offer_wall_bitlabs_games'), {}, undefined],
  ['a gaming streak', aTask('gaming_week_streak_bonus'), { lastGamingOfferDate: ago(0) }, 'GameStreak'],
  ['one of two daily rewards', daily, { currentTasks: [daily, playtime] }, undefined],
  ['the last daily reward', daily, { currentTasks: [daily, { ...playtime, isCompleted: true }] }, 'LastDailyReward'],
  ['a weekly bonus', aTask('retailer_weekly', { retailer: 'target' }), { currentTasks: [daily] }, undefined],
])('the screen after a claim: %s', (_, task, facts, kind) => {
  vi.setSystemTime(NOW)
  expect(specialClaimFor(task, { ...FACTS, ...facts })?.kind).toBe(kind)
})
