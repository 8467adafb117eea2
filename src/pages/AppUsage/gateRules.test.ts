import { expect, test } from 'vitest'
import type { Consents } from '../../api/records/consents'
import type { TaskRecord } from '../../api/records/task'
import { plainText } from '../DataDividends/shared/prose'
import { firstAppRewards } from './firstAppRewards'
import { continueLabel, isOfferedWeeklyPoints, successDescription, type GateDestination } from './gateRules'

const OFF = { isPlaytimeDailyExperimentEnabled: false, gamesAndApps: false }
const GAMES = { isPlaytimeDailyExperimentEnabled: true, gamesAndApps: false }
const APPS = { isPlaytimeDailyExperimentEnabled: true, gamesAndApps: true }

const WALL: GateDestination = { type: 'besitos' }
const NATIVE = { type: 'native', offer: { name: 'Gem Lagoon' } } as GateDestination
const BITLABS = { type: 'bitlabs', offer: { anchor: 'Honey Words' } } as GateDestination

test.each<[Consents, boolean]>([
  [{}, false],
  [{ anonymous_research: false, personalized_ads: false }, false],
  [{ anonymous_research: true }, true],
  [{ personalized_ads: true, app_usage_data_research_personalized_ads: false }, true],
  [{ personalized_ads: true, app_usage_data_research_personalized_ads: true }, false],
])('with %j, the weekly points are offered: %s', (consents, isOffered) => {
  expect(isOfferedWeeklyPoints(consents)).toBe(isOffered)
})

test.each([
  [WALL, GAMES, 'Continue to RarozUrud'],
  [BITLABS, GAMES, 'Continue to Honey Words'],
  [NATIVE, OFF, 'Continue to Gem Lagoon'],
  [NATIVE, GAMES, 'Continue'],
  [{ type: 'native' } as const, OFF, 'Continue'],
])('the button for %j under %j reads "%s"', (destination, experiment, label) => {
  expect(continueLabel(destination, experiment)).toBe(label)
})

test.each([
  [WALL, true, APPS, /on all games and apps you use\. You'll earn 5 pts\/week and/],
  [NATIVE, true, GAMES, /on all games you play\. You'll earn 5 pts\/week and/],
  [WALL, true, OFF, /^You'll earn 5 pts\/week and/],
  [NATIVE, false, GAMES, /rewards on Gem Lagoon \+ all the apps you use!$/],
  [BITLABS, false, APPS, /rewards on all the apps you use!$/],
  [NATIVE, false, OFF, /^You can now earn playtime rewards/],
])('the success text for %j, weekly points %s, under %j', (destination, hasWeeklyPoints, experiment, text) => {
  expect(plainText(successDescription(destination, hasWeeklyPoints, experiment))).toMatch(text)
})

test('the first rewards are the first five daily ones, claimed or not, and never the weekly one', () => {
  const daily = Array.from({ length: 7 }, (_, index) => ({
    id: index + 1,
    type: index % 2 ? 'android_apps_usage_daily' : 'android_games_playtime_daily',
    isCompleted: index === 0,
  }))
  const tasks = [{ id: 99, type: 'android_app_usage_weekly' }, ...daily] as TaskRecord[]
  expect(firstAppRewards(tasks).map(({ id }) => id)).toEqual([1, 2, 3, 4, 5])
})
