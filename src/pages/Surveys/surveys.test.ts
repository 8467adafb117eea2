import { expect, onTestFinished, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import type { TaskRecord } from '../../api/records/task'
import { GENERAL_FAILURE, onFlash } from '../../utils/flash'
import { readPageWith } from '../../utils/samePage'
import { SECOND } from '../../utils/time'
import { openBitlabsWall, openBitlabsWallIfAvailable, openTapResearch } from './openPartners'
import { bestSurveys, findIntroSurvey, surveyAddress } from './surveyRules'

const task = (fields: object) => ({ id: 1, UserId: 7, amount: 50, isCompleted: false, ...fields }) as TaskRecord
const page = (isFocused = true) => ({ navigate: vi.fn(), isFocused: () => isFocused })

const FORM = { typeformURL: 'https://f.example/a', aiSurveyURL: 'https://ai.example/?s=1' }
const FIELDS = 'userid=7&emailaddress=a%2Bb%40x.io&typeform-welcome=0&platform=ios&firstname=D%27Arcy&points=50'

test.each([
  [{ Survey: FORM }, `https://f.example/a?${FIELDS}`],
  [{ Survey: FORM, Transaction: { id: 9 } }, `https://f.example/a?transactionid=9&${FIELDS}`],
  [{ type: 'survey', Survey: { ...FORM, surveyType: 'zuvi_platform_ai' } }, 'https://ai.example/?s=1&userId=7'],
  [{ Survey: { surveyType: 'zuvi_platform_ai' } }, undefined],
  [{}, undefined],
])('the address of survey %#', async (fields, address) => {
  await startTestApp()
  expect(surveyAddress(task(fields), { id: 7, email: 'a+b@x.io', firstName: "D'Arcy" })).toBe(address)
})

test('the hub offers only an open intro survey with its exact name', () => {
  const tasks = [
    task({ description: 'intro survey' }),
    task({ description: 'Intro Survey', isCompleted: true }),
    task({ description: 'Introduction Survey' }),
  ]
  expect(findIntroSurvey(tasks)).toBe(tasks[2])
})

test('surveys are listed by rating, then by length', () => {
  const survey = (rating: number, loi: number) => ({ id: `${rating}/${loi}`, rating, loi, value: 1, click_url: '' })
  const best = bestSurveys([survey(1, 1), survey(5, 20), survey(4, 5), survey(5, 10)], 3)
  expect(best.map(({ id }) => id)).toEqual(['5/10', '5/20', '4/5'])
})

test('a failed report stops neither partner from opening, and skips the later reports', async () => {
  const { phone } = await startTestApp({ user: 'ann', os: 'android' })
  const navigation = page()
  phone.next('TapSdkAdapter.showContentForPlacement', 'closed')
  phone.always('Branch.logCustomEvent', 'failure')
  await openTapResearch()
  await openBitlabsWall(navigation)

  expect(phone.callsTo('TapSdkAdapter.showContentForPlacement')).toEqual([['more-paid-surveys']])
  expect(navigation.navigate.mock.calls).toEqual([['BitLabSurveyWall']])
  expect(phone.events('Failure')).toHaveLength(1)
  expect(phone.callsTo('AppsFlyer.logEvent')).toEqual([])
})

test.each([
  ['surveys', 'Available', 1, 0],
  ['none', 'Not Available', 0, 1],
  ['error', 'Error', 0, 0],
])('a BitLabs check that ends in "%s" is reported as "%s"', async (outcome, event, walls, alerts) => {
  const { phone } = await startTestApp({ user: 'ann' })
  const navigation = page()
  phone.next('BitLabs.checkSurveys', outcome)
  await openBitlabsWallIfAvailable(navigation, '1001')

  await expect.poll(() => phone.events(`[BitLabs] Placement ${event}`)).toHaveLength(1)
  expect(navigation.navigate).toHaveBeenCalledTimes(walls)
  expect(phone.callsTo('Alert.alert')).toHaveLength(alerts)
})

const CHECK = 'TapSdkAdapter.canShowContentForPlacement'
const SHOW = 'TapSdkAdapter.showContentForPlacement'

function watchFlashes() {
  const flashes: string[] = []
  onTestFinished(onFlash(({ message }) => flashes.push(message)))
  return flashes
}

test('a press on TapResearch that fails says so', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  const flashes = watchFlashes()
  phone.next(CHECK, 'failure')
  await openTapResearch()
  expect(flashes).toEqual([GENERAL_FAILURE])
  expect(phone.callsTo(SHOW)).toEqual([])
})

test.each([
  ['the same page', 1],
  ['another page', 0],
])('a late answer of TapResearch on %s opens its surveys %i times, after two presses', async (where, times) => {
  const { phone } = await startTestApp({ user: 'ann' })
  let front = 'the same page'
  readPageWith(() => front)
  onTestFinished(() => readPageWith(() => undefined))
  const flashes = watchFlashes()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  phone.next(CHECK, 'late', 2)
  const presses = [openTapResearch(), openTapResearch()]
  vi.advanceTimersByTime(5 * SECOND)
  expect(flashes[0]).toBe('The surveys are taking longer than usual.')

  vi.useRealTimers()
  front = where
  phone.emit('Phone.lateAnswers')
  await Promise.all(presses)
  expect(phone.callsTo(SHOW)).toHaveLength(times)
})
