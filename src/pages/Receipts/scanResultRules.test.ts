import { expect, test } from 'vitest'
import { bonusRows, headlineEmoji, trackerText } from './scanResultRules'

const PLAIN = { activationInfo: {}, weekStreak: 53, points: 5 }
const STREAK = { scannedReceiptBonus: { type: 'scan_week_streak_bonus', description: '', amount: 1 } } as const
const VOLUME = { scannedReceiptBonus: { type: 'scan_volume_bonus', description: '7 scans', amount: 50 } } as const
const activation = (type: string) => ({ activationInfo: { lastActivationBonus: 50, lastActivationBonusType: type } })

test.each([
  [{}, 'combined', undefined, []],
  [activation('sixth'), 'combined', '', ['Sixth scan 50', 'Receipt Scan 5']],
  [{ ...activation('Second'), ...VOLUME }, 'combined', 'two', ['Second scan 50', '7 scans 50', 'Receipt Scan 5']],
  [VOLUME, undefined, 'tada', ['7 scans 50', 'Receipt Scan 5']],
  [STREAK, 'combined', 'cat', ['53-Week scan streak 25', 'Receipt Scan 5']],
  [STREAK, 'volumeOnly', 'cat', ['Receipt Scan 5']],
])('a scan with %j in %s shows its bonuses', (earned, cohort, emoji, rows) => {
  const scan = { ...PLAIN, ...earned }
  expect(headlineEmoji(scan)).toBe(emoji)
  expect(bonusRows(scan, cohort, 25).map(({ label, amount }) => `${label} ${amount}`)).toEqual(rows)
})

test.each([
  ['combinedGradual', 3, 'Scan 2 more by Sunday to earn [25 bonus pts]'],
  ['combinedGradual', 7, 'Scan 3 more by Sunday to earn [25 bonus pts]'],
  ['combinedGradual', 10, 'You got [25 bonus pts] for 5 scans in a week. Keep scanning to earn more!'],
  ['combinedGradual', 11, undefined],
  [undefined, 0, 'Scan 7 more by Sunday to earn [25 pts!]'],
  [undefined, 8, undefined],
])('%s with %i scans reads: %s', (cohort, volume, text) => {
  expect(trackerText(cohort, volume, 25)).toBe(text)
})
