import type { Locator } from '@playwright/test'
import { puzzlesOf } from '../server/api/games'
import type { LocalServer } from '../server/server'
import type { WordPuzzle } from '../src/api/records/games'
import {
  executeMove,
  isSorted,
  validMoves,
  type Ball,
  type Move,
  type Tube,
} from '../src/pages/DailyGame/colorSort/colorSortRules'
import { OFFLINE_PUZZLE } from '../src/pages/DailyGame/wordHunt/offlinePuzzle'
import type { OS } from '../src/utils/platform'
import { closeRules, expectSecondsLeft, postedResults, rulesSheet, runOutOfTime } from './support/gameSteps'
import { expect, test, type PhoneDriver } from './support/journey'

test.slow()

async function startGame(phone: PhoneDriver, game: string, os?: OS) {
  await phone.page.clock.install()
  await phone.start({ user: 'ann', os })
  await phone.open('GameContainer', { game })
}

const labelsOf = (all: Locator) => all.evaluateAll((elements) => elements.map(({ ariaLabel }) => ariaLabel!))
const gridCards = ({ front }: PhoneDriver) => front.getByRole('group', { name: 'Cards' }).getByRole('button')

/** Pauses the game, then leaves the app, and expects neither to cost a second. Uses three seconds of the game. */
async function pauseAndLeave(phone: PhoneDriver, secondsLeft: number) {
  const { clock } = phone.page
  await clock.runFor(1000)
  await phone.toBackground()
  await clock.fastForward(90_000)
  await phone.toForeground()
  await closeRules(phone, 'Begin')
  await expectSecondsLeft(phone, secondsLeft - 1)

  await clock.runFor(1000)
  await phone.front.getByRole('button', { name: 'How to play' }).click()
  await closeRules(phone, 'Resume Game')
  await expectSecondsLeft(phone, secondsLeft - 2)
  await clock.runFor(600)
  await expectSecondsLeft(phone, secondsLeft - 3)
}

/** Expects the win, then plays again and loses to the clock. */
async function winThenLose(phone: PhoneDriver, server: LocalServer, won: unknown, limit: number) {
  await phone.page.clock.resume()
  await expect(phone.front.getByRole('heading', { name: 'You won 5 pts!' })).toBeVisible()
  await phone.front.getByRole('button', { name: 'Play Again' }).click()
  await closeRules(phone)
  await runOutOfTime(phone)
  await expect
    .poll(() => postedResults(server))
    .toMatchObject([
      { isWin: true, duration: won },
      { isWin: false, duration: limit },
    ])
}

test('Mini Solitaire is paused, left, won and lost', async ({ phone, server }) => {
  const { front, page } = phone
  await startGame(phone, 'solitaireSprint')
  await closeRules(phone)
  await expect(front.getByText('TAP', { exact: true })).toBeVisible()

  await front.evaluate((page) => {
    for (const card of page.querySelectorAll<HTMLElement>('[aria-label=Cards] button')) card.click()
  })
  const stock = front.getByRole('button', { name: /Draw a card|Refill the deck/ })
  const [clock, message, pile] = await Promise.all(
    [front.getByRole('timer'), front.getByRole('alert'), stock].map(async (part) => (await part.boundingBox())!),
  )
  expect(message.y, 'the message does not hide the clock').toBeGreaterThanOrEqual(clock.y + clock.height)
  expect(message.y + message.height, 'nor a card').toBeLessThanOrEqual(pile.y)

  const [before] = await labelsOf(stock)
  await stock.dblclick()
  await page.clock.runFor(400)
  const count = (label: string) => Number(label.replace(/\D/g, ''))
  expect(count((await labelsOf(stock))[0])).toBeLessThanOrEqual(count(before) - 2)
  await pauseAndLeave(phone, 60)

  // Plays inside the page, because a game takes about a hundred taps: any card that fits, otherwise the stock.
  await front.evaluate(async (page) => {
    const ranks = 'A 2 3 4 5 6 7 8 9 10 J Q K'.split(' ')
    const valueOf = (card: Element) => ranks.indexOf(card.ariaLabel!.split(' ')[0])
    const all = (selector: string) => [...page.querySelectorAll<HTMLElement>(selector)]
    for (let taps = 0; taps < 2000 && all('[aria-label=Cards] button').length > 0; taps++) {
      const top = valueOf(all('[aria-label="Waste pile"] [aria-label]')[0])
      const fitting = all('[aria-label=Cards] [aria-label*=" of "]').find((card) =>
        [1, 12].includes(Math.abs(valueOf(card) - top)),
      )
      ;(fitting ?? all('[aria-label^=Draw], [aria-label^=Refill]')[0]).click()
      await Promise.resolve()
    }
  })
  await winThenLose(phone, server, 3, 60)
})

test('Memory Match is paused, left during a pair check, won and lost', async ({ phone, server }) => {
  const { clock } = phone.page
  const cards = gridCards(phone)
  await startGame(phone, 'memoryMatch')
  await closeRules(phone)
  await pauseAndLeave(phone, 45)

  await cards.nth(0).click()
  await cards.nth(1).click()
  await expect(cards.nth(1), 'a tap within 300 ms is ignored').toHaveAccessibleName('Face-down card')
  await clock.runFor(300)
  await cards.nth(1).click()
  const seen = (await labelsOf(cards)).slice(0, 2)
  await phone.toBackground()
  await clock.runFor(3000)
  await phone.toForeground()
  await closeRules(phone, 'Resume Game')
  await expectSecondsLeft(phone, 42)

  async function turn(...places: number[]) {
    for (const place of places) {
      await clock.runFor(300)
      await cards.nth(place).click()
      await expect(cards.nth(place)).toHaveAccessibleName(/ of /)
      seen[place] = (await labelsOf(cards))[place]
    }
    await clock.runFor(seen[places[0]] === seen[places[1]] ? 300 : 1000)
  }
  for (let place = 2; place < 16; place += 2) await turn(place, place + 1)
  for (const [place, label] of seen.entries()) {
    const twin = seen.lastIndexOf(label)
    const wasMatched = place % 2 === 0 && twin === place + 1
    if (twin > place && !wasMatched) await turn(place, twin)
  }
  await winThenLose(phone, server, expect.any(Number), 45)
})

const letterAt = ({ front }: PhoneDriver, { row, col }: WordPuzzle['words'][number]['start']) =>
  front.getByLabel(new RegExp(`row ${row}, column ${col}$`))

test('Word Hunt is won by dragging on iOS, after a pause, and lost on a larger puzzle', async ({ phone, server }) => {
  const { words } = puzzlesOf(server.account('ann'))[0]
  const release = server.hold('GET /zuvi-game/random-word-game')
  await startGame(phone, 'wordGrid', 'ios')
  await rulesSheet(phone).getByRole('button', { name: 'Begin' }).click()
  await expect(phone.front.getByText('Loading word puzzle...')).toBeVisible()
  await phone.front.getByRole('button', { name: 'How to play' }).click()
  release()
  await closeRules(phone, 'Begin')
  await pauseAndLeave(phone, 45)

  const drag = (from: Locator, to: Locator) => from.dragTo(to, { force: true })
  await drag(letterAt(phone, words[0].end), letterAt(phone, words[0].start))
  await expect(phone.front.getByRole('listitem', { name: 'found' })).toHaveCount(0)
  for (const { start, end } of words) await drag(letterAt(phone, start), letterAt(phone, end))
  await winThenLose(phone, server, 3, 45)
  expect(await phone.callsTo('Haptics.medium')).toHaveLength(words.length)
})

test('Word Hunt is won by taps on Android, on the offline puzzle', async ({ phone, server }) => {
  puzzlesOf(server.account('ann')).unshift({ grid: [['A']], words: OFFLINE_PUZZLE.words })
  await startGame(phone, 'wordGrid', 'android')
  await expect(phone.front.getByText('Playing offline mode')).toBeVisible()
  await closeRules(phone)

  const [first, ...others] = OFFLINE_PUZZLE.words
  for (const place of [first.start, first.end]) {
    await expect(letterAt(phone, place)).toContainText('TAP')
    await letterAt(phone, place).click()
  }
  await expect(phone.front.getByRole('listitem', { name: 'ZUVI, found' })).toBeVisible()
  await expect(phone.front.getByText('TAP', { exact: true })).toBeHidden()
  for (const place of others.flatMap(({ start, end }) => [end, start])) await letterAt(phone, place).click()
  await expect.poll(() => postedResults(server)).toEqual([{ gameName: 'wordGrid', isWin: true, duration: 0 }])
})

function solve(tubes: Tube[], seen = new Set<string>()): Move[] | undefined {
  if (isSorted(tubes)) return []
  const position = JSON.stringify(tubes.map(({ balls }) => balls.map(({ color }) => color).join()).sort())
  if (seen.has(position)) return undefined
  seen.add(position)
  for (const move of validMoves(tubes)) {
    const rest = solve(executeMove(tubes, move), seen)
    if (rest) return [move, ...rest]
  }
}

test('Color Sort is paused, left, won and lost', async ({ phone, server }) => {
  const tubes = phone.front.getByRole('button', { name: /^Tube/ })
  async function solution() {
    await expect(tubes).toHaveCount(8)
    const colors = (await labelsOf(tubes)).map((label) => label.match(/(?<= )(?!empty)[a-z]+/g) ?? [])
    return solve(colors.map((all, id) => ({ id, capacity: 4, balls: all.map((color) => ({ color }) as Ball) })))
  }

  await startGame(phone, 'colorSort')
  let moves = await solution()
  // Not every deal can be sorted.
  while (!moves) {
    await phone.restart()
    await phone.open('GameContainer', { game: 'colorSort' })
    moves = await solution()
  }
  await closeRules(phone)
  await pauseAndLeave(phone, 45)

  await expect(tubes.filter({ hasText: 'Tap' })).toHaveCount(1)
  const labels = await labelsOf(tubes)
  const full = labels.findIndex((label) => label.split(',').length === 4)
  if (full >= 0) {
    await tubes.nth(labels.findIndex((label, id) => id !== full && !label.includes('empty'))).click()
    await tubes.nth(full).click()
    await expect(phone.front.getByRole('alert')).toHaveText('Invalid move')
    await expect(tubes.filter({ hasText: 'Tap' })).toHaveCount(0)
  }
  const taps = moves.flatMap(({ source, destination }) => [source, destination])
  for (const id of taps) await tubes.nth(id).dispatchEvent('click')
  await winThenLose(phone, server, 3, 45)
})
