import { expect, test } from 'vitest'
import type { DataLinkTask } from '../../api/records/checklist'
import { deadlineDay, deadlineText, isNewVersionWithoutSavingsSurvey, timeLeftText } from './checklistRules'

// No time zone in these strings: they are local times.
const MONDAY = new Date('2024-03-04T00:30:00').getTime()

test.each([
  ['2024-03-08T23:59:00', '4 days left', 'Before Fri, 3/8 11:59 pm', 'Friday, March 8'],
  ['2024-03-05T05:30:00', '1 days left', 'Before Tue, 3/5 5:30 am', 'tomorrow'],
  ['2024-03-04T23:30:00', '23 hours left', 'Before 11:30 pm', 'Monday, March 4'],
  ['2024-03-04T01:05:00', '0 hours left', 'Before 1:05 am', 'Monday, March 4'],
  ['2024-03-01T12:00:00', '0 hours left', 'Before Fri, 3/1 12:00 pm', 'Friday, March 1'],
  ['', '0 hours left', '', 'Monday, March 4'],
])('the deadline "%s" reads "%s", "%s" and "%s"', (expiresAt, ...texts) => {
  expect([timeLeftText, deadlineText, deadlineDay].map((text) => text(expiresAt, MONDAY))).toEqual(texts)
})

test.each<[number, DataLinkTask[], boolean]>([
  [1, ['savings_survey'], true],
  [2, ['retailer_amazon_link', 'retailer_walmart_link'], true],
  [2, ['retailer_amazon_link', 'savings_survey'], false],
  [3, ['retailer_amazon_link', 'retailer_walmart_link'], false],
])('group %i with %j claims as the new version: %s', (group, types, isNew) => {
  const UserDataLinkLevelTasks = types.map((taskType) => ({ taskType, isCompleted: true }))
  expect(isNewVersionWithoutSavingsSurvey({ level: 1, group, expiresAt: '', UserDataLinkLevelTasks })).toBe(isNew)
})
