import { theme } from '../../../theme/theme'
import { pickOne } from '../random'

export const SETTINGS = { tubeCount: 8, colorCount: 6, ballsPerTube: 4, timeLimit: 45 }

const PALETTE = [
  { color: theme.ZUVI_PURPLE, icon: 'star' },
  { color: '#FF3B30', icon: 'favorite' },
  { color: '#34C759', icon: 'eco' },
  { color: '#007AFF', icon: 'water-drop' },
  { color: '#FF9500', icon: 'bolt' },
  { color: '#FFCC00', icon: 'emoji-events' },
] as const

export type Ball = { id: number } & (typeof PALETTE)[number]

/** `id` is also the tube's index on the board. The first ball is the top one. */
export type Tube = { id: number; balls: Ball[]; capacity: number }

export type Move = { source: number; destination: number }

const freePlaces = ({ balls, capacity }: Tube) => capacity - balls.length

function scramble(): Tube[] {
  const { tubeCount, colorCount, ballsPerTube } = SETTINGS
  const tubes = Array.from({ length: tubeCount }, (_, id) => ({
    id,
    capacity: ballsPerTube,
    balls: Array.from({ length: id < colorCount ? ballsPerTube : 0 }, (_, place) => ({
      id: id * ballsPerTube + place,
      ...PALETTE[id % PALETTE.length],
    })),
  }))

  for (let move = 0; move < Math.max(50, ballsPerTube * colorCount * 3); move++) {
    const source = pickOne(tubes.filter(({ balls }) => balls.length > 0))
    const destination = pickOne(tubes.filter((tube) => tube !== source && freePlaces(tube) > 0))
    if (source && destination) destination.balls.push(source.balls.pop()!)
  }
  return tubes
}

/** Deals until the game can still be won after the first move that the board suggests. */
export function initializeGame(): { tubes: Tube[]; tutorialMove: Move } {
  for (;;) {
    const tubes = scramble()
    const tutorialMove = findTutorialMove(tubes)
    if (tutorialMove && !isSorted(tubes) && canBeWon(executeMove(tubes, tutorialMove))) return { tubes, tutorialMove }
  }
}

/** The top ball, and those of its colour directly beneath it. */
export function getMovableBalls({ balls }: Tube) {
  const firstOther = balls.findIndex(({ color }) => color !== balls[0].color)
  return firstOther < 0 ? balls : balls.slice(0, firstOther)
}

export function isValidMove(source: Tube, destination: Tube) {
  if (source === destination || source.balls.length === 0 || freePlaces(destination) === 0) return false
  return destination.balls.length === 0 || destination.balls[0].color === source.balls[0].color
}

/** Makes a valid move: as many of the movable balls as fit. */
export function executeMove(tubes: Tube[], { source, destination }: Move): Tube[] {
  const run = getMovableBalls(tubes[source]).slice(0, freePlaces(tubes[destination]))
  return tubes.map((tube) => {
    if (tube.id === source) return { ...tube, balls: tube.balls.slice(run.length) }
    return tube.id === destination ? { ...tube, balls: [...run, ...tube.balls] } : tube
  })
}

export const isComplete = (tube: Tube) => getMovableBalls(tube).length === tube.capacity

export const isSorted = (tubes: Tube[]) => tubes.every((tube) => tube.balls.length === 0 || isComplete(tube))

export const validMoves = (tubes: Tube[]): Move[] =>
  tubes.flatMap((source) =>
    tubes.filter((other) => isValidMove(source, other)).map(({ id }) => ({ source: source.id, destination: id })),
  )

/** Prefers the first two tubes that share a top colour; otherwise the first valid move, if there is one. */
export function findTutorialMove(tubes: Tube[]): Move | undefined {
  const filled = tubes.filter(({ balls }) => balls.length > 0)
  for (const tube of filled) {
    const [first, second] = filled.filter(({ balls }) => balls[0].color === tube.balls[0].color)
    if (second && freePlaces(second) > 0) return { source: first.id, destination: second.id }
  }
  return validMoves(tubes)[0]
}

/** The order of the tubes makes no difference. */
const positionOf = (tubes: Tube[]) =>
  tubes
    .map(({ balls }) => balls.map(({ color }) => color).join())
    .sort()
    .join('|')

// A solution usually turns up within 30 positions, and dealing again costs less than a long search.
const LONGEST_SEARCH = 200

/** Looks for a solution, depth first. `seen` holds the positions that led to none. */
export function canBeWon(tubes: Tube[], seen = new Set<string>()): boolean {
  if (isSorted(tubes)) return true
  const position = positionOf(tubes)
  if (seen.has(position) || seen.size === LONGEST_SEARCH) return false
  seen.add(position)
  return validMoves(tubes).some((move) => canBeWon(executeMove(tubes, move), seen))
}
