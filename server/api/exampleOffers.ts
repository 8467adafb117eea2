import type { GameCategory, NativeOffer, NativeOfferGoal, OfferTag } from '../../src/api/records/offers'
import { daysAgo, hasSignedUp, type Account, type ExampleName } from '../accounts'

const tag = (name: string, displayName: string, emoji: string): OfferTag => ({ name, displayName, emoji })

export const CATEGORIES = {
  puzzle: tag('puzzle', 'Puzzle', 'jigsaw'),
  word: tag('word', 'Word', 'abc'),
  card: tag('card', 'Card', 'black_joker'),
  role_playing: tag('role_playing', 'Role Playing', 'european_castle'),
  simulation: tag('simulation', 'Simulation', 'seedling'),
  action: tag('action', 'Action', 'video_game'),
  casual: tag('casual', 'Casual', 'balloon'),
} satisfies Partial<Record<GameCategory, OfferTag>>

const EASY_CASH = tag('easy_cash', 'Easy Cash', 'moneybag')
const FREE = tag('free', 'Free', 'gift')

/** What to do, its points, and the days from the start within which it counts. */
type Goal = [string, number, number?]

type Sketch = Partial<Pick<NativeOffer, 'provider' | 'rank' | 'category' | 'otherTags' | 'locked'>> & {
  name: string
  about: string
  steps: Goal[]
  booster?: Goal
  /** The cover's file, if it is not named after the game. */
  cover?: string
  /** One of the app's objects as its icon. It then has no background picture. */
  object?: string
}

const GAMES: Sketch[] = [
  {
    name: 'Gem Lagoon',
    about: 'Match gems and bring a sunken island back to light.',
    category: [CATEGORIES.puzzle],
    provider: 'tyrads',
    otherTags: [EASY_CASH],
    steps: [
      ['Reach level 10', 250],
      ['Reach level 25', 600, 7],
      ['Reach level 40', 1800, 14],
      ['Reach level 120', 5500, 21],
      ['Reach level 400', 14000, 30],
    ],
    booster: ['Buy the Starter Chest', 4000],
  },
  {
    name: 'Castle Sprout',
    about: 'Grow a garden wall into a kingdom.',
    category: [CATEGORIES.role_playing],
    provider: 'tune',
    steps: [
      ['Finish the tutorial', 100],
      ['Reach castle level 6', 1400, 5],
      ['Reach castle level 12', 8500, 14],
      ['Reach castle level 20', 32000, 30],
    ],
    booster: ['Buy a second builder', 6000],
  },
  {
    name: 'Honey Words',
    about: 'Spell words and fill the hive, a few minutes at a time.',
    category: [CATEGORIES.word],
    provider: 'besitos',
    otherTags: [EASY_CASH],
    steps: [
      ['Solve 5 puzzles', 150],
      ['Solve 60 puzzles', 1350, 7],
      ['Solve 250 puzzles', 6000, 21],
    ],
  },
  {
    name: 'Dragon Bakery',
    about: 'Bake with dragon fire for a town that is always hungry.',
    category: [CATEGORIES.simulation],
    provider: 'tyrads',
    steps: [
      ['Serve your first guest', 80],
      ['Open the second shop', 600, 7],
      ['Open the harbor shop', 5000, 14],
      ['Win the Royal Bake-Off', 18000, 30],
    ],
  },
  {
    name: 'Reef Solitaire',
    about: 'Clear the cards and watch the reef come alive.',
    category: [CATEGORIES.card],
    provider: 'bitlabs',
    rank: 1,
    otherTags: [EASY_CASH],
    steps: [
      ['Win 3 games', 200],
      ['Win 40 games', 1800, 7],
      ['Win 150 games', 7000, 21],
    ],
  },
  {
    name: 'Comet Courier',
    about: 'Deliver parcels across the galaxy, and dodge what flies at you.',
    category: [CATEGORIES.action],
    provider: 'tune',
    rank: 1,
    steps: [
      ['Finish ten deliveries', 1000],
      ['Reach the outer ring', 2750, 10],
      ['Unlock every ship', 9000, 30],
    ],
  },
  {
    name: 'Moon Garden',
    about: 'Merge seeds into flowers that bloom only at night.',
    category: [CATEGORIES.puzzle, CATEGORIES.simulation],
    provider: 'besitos',
    rank: 2,
    steps: [
      ['Reach level 5', 120],
      ['Reach level 18', 2380, 10],
      ['Reach level 35', 13000, 30],
    ],
  },
  {
    name: 'Night Tower',
    about: 'Hold the last tower until dawn.',
    category: [CATEGORIES.role_playing],
    provider: 'tyrads',
    rank: 2,
    steps: [
      ['Survive 3 nights', 300],
      ['Survive 25 nights', 4700, 10],
      ['Survive 80 nights', 22000, 30],
    ],
  },
  {
    name: 'Balloon Drift',
    about: 'Ride the wind as far as it carries you.',
    category: [CATEGORIES.casual],
    rank: 3,
    object: 'balloon',
    steps: [['Fly 10,000 feet', 900]],
  },
  {
    name: 'Moon Garden II',
    about: 'The night garden grows again, now under two moons.',
    category: [CATEGORIES.puzzle],
    rank: 3,
    locked: true,
    cover: 'moon-garden',
    steps: [
      ['Reach level 8', 400],
      ['Reach level 30', 9600, 14],
    ],
  },
  {
    name: 'Rocket Rally',
    about: 'Race home-made rockets around the moon.',
    category: [CATEGORIES.action],
    rank: 3,
    locked: true,
    object: 'trophy',
    steps: [
      ['Win your first race', 300],
      ['Win the Lunar Cup', 6200, 14],
    ],
  },
]

const ACTIONS: Sketch[] = [
  {
    name: 'Pocket Budget',
    about: 'See where your money goes.',
    otherTags: [FREE],
    steps: [['Create a free account', 600]],
  },
  {
    name: 'Fresh Crate',
    about: 'Dinner kits, delivered every week.',
    rank: 1,
    steps: [['Order your first box', 12000]],
  },
]

/** With more than four actions Home shows "View All", the way to two of the walls. */
const MORE_ACTIONS: Sketch[] = [
  { name: 'Morning Roast', about: 'Coffee beans by subscription.', steps: [['Order your first bag', 4500]] },
  { name: 'Story Shelf', about: 'Audio books for every trip.', steps: [['Start a monthly plan', 3200]] },
  { name: 'Daily Brief', about: 'The news in five minutes.', otherTags: [FREE], steps: [['Subscribe for free', 250]] },
]

const actionsFor = (account: Account) => (hasSignedUp(account) ? [...ACTIONS, ...MORE_ACTIONS] : ACTIONS)

function goalsOf(offerId: number, { steps, booster }: Sketch): NativeOfferGoal[] {
  return (booster ? [...steps, booster] : steps).map(([displayName, payout, goalExpiresInDaysFromStart], index) => ({
    id: offerId * 100 + index + 1,
    goalNumber: index + 1,
    type: index < steps.length ? 'achievement' : 'purchase',
    displayName,
    payout,
    goalExpiresInDaysFromStart,
    completed: false,
  }))
}

const picture = (path: string) => ({ image: path, image_2x: path, image_3x: path })

function offerOf(account: Account, id: number, type: NativeOffer['type'], sketch: Sketch): NativeOffer {
  const { name, about, provider = 'tune', rank = 0, category = [], otherTags = [], locked = false } = sketch
  const isGame = type === 'game'
  const goals = goalsOf(id, sketch)
  const cover = `/site/assets/${sketch.cover ?? name.toLowerCase().replace(' ', '-')}`
  const object = isGame ? sketch.object : 'bags'
  const hasPlaceholder = provider === 'besitos' || provider === 'bitlabs'
  return {
    id,
    name,
    type,
    provider,
    link: `/site/offer/${account.user.id}/${id}${hasPlaceholder ? '?source=__zuvi_click_source__' : ''}`,
    payout: goals.reduce((sum, goal) => sum + goal.payout, 0),
    rank,
    inProgress: false,
    locked,
    category,
    otherTags,
    multiGoal: goals.length > 1,
    goals,
    boostDetails: { isBoosted: false, boostMultiplier: 1 },
    recommendedGamesType: 'popular',
    isRecommendedOfferExploration: false,
    displayDetails: {
      imageUrl: picture(object ? `/site/assets/Objects/${object}.png` : `${cover}.jpg`),
      backgroundImageUrl: object ? undefined : picture(`${cover}-wide.jpg`),
      subTitle: isGame ? 'Earn with every goal' : goals[0].displayName,
      description: about,
      instructions: [`Open ${name} through this page.`, 'Complete the goals in time.', 'Claim your points on Home.'],
      requirements: [`You are new to ${name}.`, 'No VPN is switched on.'],
      disclaimer: 'Points can take up to 48 hours to arrive.',
      ctaText: isGame ? 'Play' : 'Start',
      appTrackingRequired: isGame && !hasPlaceholder,
      supportUrl: '/site/offer-support?user=',
    },
  }
}

/** How many goals of which game each person has reached. Their example tasks pay for these. */
const PROGRESS: Partial<Record<ExampleName, Record<string, number>>> = {
  ann: { 'Gem Lagoon': 3, 'Dragon Bakery': 2 },
  ben: { 'Comet Courier': 1 },
}

function withProgress({ example }: Account, game: NativeOffer): NativeOffer {
  const reached = example && PROGRESS[example]?.[game.name]
  if (!reached) return game
  const goals = game.goals.map((goal, index) =>
    index < reached ? { ...goal, completed: true, actualPayout: goal.payout } : goal,
  )
  goals[0].conversionAt = daysAgo(5)
  return { ...game, inProgress: true, goals }
}

/** Doubles the game's points for the next two days and a half. */
function withBoost(game: NativeOffer): NativeOffer {
  const boost = { isBoosted: true, boostMultiplier: 2, boostStartedAt: daysAgo(1), boostEndsAt: daysAgo(-2.5) }
  return {
    ...game,
    boostDetails: { ...boost, boostedTotalPayout: game.payout * 2 },
    goals: game.goals.map((goal) => ({ ...goal, boostDetails: { isBoosted: true, boostedPayout: goal.payout * 2 } })),
  }
}

/** Only Ann has a boosted game, because it takes the place of the featured one. */
const isBoostedFor = ({ example }: Account, game: NativeOffer) => example === 'ann' && game.name === 'Night Tower'

function gameOf(account: Account, sketch: Sketch) {
  const game = withProgress(account, offerOf(account, exampleGameId(sketch.name), 'game', sketch))
  return isBoostedFor(account, game) ? withBoost(game) : game
}

export const exampleGameId = (name: string) => 101 + GAMES.findIndex((game) => game.name === name)

/** Invented games, two of them locked, and actions. Their addresses lack the server's origin. */
export const exampleOffers = (account: Account): NativeOffer[] => [
  ...GAMES.map((sketch) => gameOf(account, sketch)),
  ...actionsFor(account).map((sketch, index) => offerOf(account, 201 + index, 'action', sketch)),
]
