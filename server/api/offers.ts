import { GameCategory, type NativeOffer, type OffersResponse } from '../../src/api/records/offers'
import { dataOf, daysAgo, type Account } from '../accounts'
import { refuse, type Request, type Routes } from '../routes'
import { escaped, page } from '../site'
import { CATEGORIES, exampleOffers } from './exampleOffers'
import { playCountsOf } from './games'
import { addTask } from './tasks'

export const offersOf = dataOf((account) => ({
  /** Games and actions. Addresses that begin with /site/ get the server's origin when they are sent. */
  offers: exampleOffers(account),
  weeklyStreak: { weekStreak: account.example === 'ann' ? 3 : 0, activeThisWeek: account.example === 'ann' },
  showOfferWalls: true,
  gameCategories: [] as GameCategory[],
}))

const asSent = (offer: NativeOffer, origin: string): NativeOffer =>
  JSON.parse(JSON.stringify(offer).replaceAll('"/site/', `"${origin}/site/`))

function checkPlatform({ platform }: Request['query']) {
  if (platform !== 'iOS' && platform !== 'Android') throw refuse(400, { message: 'The platform is iOS or Android' })
}

function offerOf(account: Account | undefined, id: string) {
  const offer = account && offersOf(account).offers.find((offer) => String(offer.id) === id)
  if (!offer) throw refuse(404, { message: 'There is no such offer' })
  return { account, offer }
}

const nextGoalOf = (offer: NativeOffer) => offer.goals.find((goal) => !goal.completed)

/** A link carries no token. Like a real tracking link, it names its user. */
function followLink({ accounts, params }: Request) {
  const found = offerOf(
    accounts.all.find(({ user }) => String(user.id) === params.userId),
    params.id,
  )
  const [firstGoal] = found.offer.goals
  found.offer.inProgress = true
  // Playing one game unlocks the others.
  if (found.offer.type === 'game' && !found.offer.locked)
    for (const offer of offersOf(found.account).offers) offer.locked = false
  if (firstGoal) firstGoal.conversionAt ??= daysAgo(0)
  return found
}

/** What the tracking network reports when the user reaches the offer's next goal. */
function completeNextGoal(account: Account, offer: NativeOffer) {
  const goal = nextGoalOf(offer)
  if (!goal) return
  goal.completed = true
  goal.actualPayout = (goal.boostDetails?.isBoosted && goal.boostDetails.boostedPayout) || goal.payout
  const { weeklyStreak } = offersOf(account)
  if (offer.type === 'game' && !weeklyStreak.activeThisWeek) {
    Object.assign(weeklyStreak, { weekStreak: weeklyStreak.weekStreak + 1, activeThisWeek: true })
  }
  addTask(account, {
    type: 'offer_wall_native',
    amount: goal.actualPayout,
    description: offer.name,
    isGamingRelated: offer.type === 'game',
    userNativeOfferEarning: {
      NativeOfferId: offer.id,
      NativeOffer: { type: offer.type, name: offer.name, multiGoal: offer.multiGoal },
      NativeOfferGoal: { displayName: goal.displayName, goalNumber: goal.goalNumber },
    },
  })
}

function offerPage(url: string, offer: NativeOffer) {
  const goal = nextGoalOf(offer)
  if (!goal) return page(url, [escaped(offer.name), 'Every goal is completed.'])
  const buttons = `<form method="post"><button>Complete this goal</button></form>
<form method="post" action="?goals=all"><button>Complete the whole offer</button></form>`
  return page(url, [escaped(offer.name), `Next goal: ${escaped(goal.displayName)}`], buttons)
}

const isCategory = (value: unknown): value is GameCategory => Object.values<unknown>(GameCategory).includes(value)

export const offersRoutes: Routes = {
  signedIn: {
    'GET /offers': ({ account, query, origin }): OffersResponse => {
      checkPlatform(query)
      const { offers, weeklyStreak, showOfferWalls } = offersOf(account)
      const sent = offers.map((offer) => asSent(offer, origin))
      return {
        games: sent.filter(({ type }) => type === 'game'),
        actions: sent.filter(({ type }) => type === 'action'),
        streaks: { weekly: weeklyStreak },
        nextRefreshAt: daysAgo(-1),
        filterableGameCategories: Object.values(CATEGORIES),
        showOfferWalls,
        zuviGameInfo: { dailyPlayCounts: playCountsOf(account) },
      }
    },
    'GET /offers/:id': ({ account, params, query, origin }) => {
      checkPlatform(query)
      return asSent(offerOf(account, params.id).offer, origin)
    },
    'GET /offers/web-native-offer-url': ({ account, origin }) => ({
      url: `${origin}/site/offers?user=${account.user.id}`,
    }),
    'PUT /offers/gaming-preferences': ({ account, body: { gameCategories } }) => {
      if (!Array.isArray(gameCategories) || !gameCategories.every(isCategory)) {
        throw refuse(400, { message: 'Unknown game category' })
      }
      offersOf(account).gameCategories = gameCategories
      return { gameCategories }
    },
  },
  open: {
    'GET /site/offer/:userId/:id': (request) => offerPage(request.url, followLink(request).offer),
    'POST /site/offer/:userId/:id': (request) => {
      const { account, offer } = followLink(request)
      do completeNextGoal(account, offer)
      while (request.query.goals === 'all' && nextGoalOf(offer))
      return offerPage(request.url, offer)
    },
  },
}
