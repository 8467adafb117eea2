/*
 * Lists games and actions, plays the tracking network that completes their goals, and keeps the
 * weekly gaming streak. `offersOf` holds each account's offers, which the routes and the web pages
 * both read and change. Opening an offer's page goes through `followLink`, which starts the offer;
 * its buttons lead to `completeNextGoal`, which pays the goal and, for a game, extends the streak.
 * A streak ages only when `currentStreak` is called, so code that needs it up to date has to go
 * through that function.
 */
import { GameCategory, type NativeOffer, type OffersResponse } from '../../src/api/records/offers'
import { addDays } from '../../src/utils/dates'
import { isRecord } from '../../src/utils/records'
import { dataOf, daysAgo, hasSignedUp, type Account } from '../accounts'
import { experimentsOf } from '../experiments'
import { accountOf, refuse, type Request, type Routes } from '../routes'
import { escaped, page } from '../site'
import { CATEGORIES, exampleOffers } from './exampleOffers'
import { playCountsOf } from './games'
import { addTask } from './tasks'
import { isBeforeThisWeek } from './weeks'

export const offersOf = dataOf((account) => ({
  /** Games and actions. Addresses that begin with /site/ get the server's origin when they are sent. */
  offers: exampleOffers(account),
  weeklyStreak: { weekStreak: account.example === 'ann' ? 3 : 0, activeThisWeek: account.example === 'ann' },
  showOfferWalls: true,
  gameCategories: [] as GameCategory[],
}))

/** When a user who signed up last extended the streak. The streaks of the example accounts do not age. */
const lastStreakGoalOf = dataOf((): { time?: string } => ({}))

/** A new week needs a new goal, and a week without one ends the streak. */
function currentStreak(account: Account) {
  const { weeklyStreak } = offersOf(account)
  const { time } = lastStreakGoalOf(account)
  // Without a recorded time nothing ages.
  if (time && isBeforeThisWeek(time)) {
    weeklyStreak.activeThisWeek = false
    // Adding 7 days asks whether a whole week went by without a goal. After a goal in week 1, week
    // 2 keeps the streak but is not active yet, and week 3 sets it to 0.
    if (isBeforeThisWeek(new Date(addDays(time, 7)).toISOString())) weeklyStreak.weekStreak = 0
  }
  return weeklyStreak
}

/** What the account's cohort pays for this week of a streak. The first week pays nothing. */
function streakBonus(account: Account, week: number): number {
  const { value } = experimentsOf(account, '').experimentsV2.GAMING_WEEKLY_STREAK
  // A cohort without settings for the bonus gets 0, as does the first week.
  if (week < 2 || !isRecord(value)) return 0
  if (value.rewardType === 'flat') return Number(value.baseReward)
  // Week 2 pays the start reward and each later week one increment more, up to the maximum. With a
  // start of 10, an increment of 5 and a maximum of 20, weeks 2 to 5 pay 10, 15, 20 and 20.
  return Math.min(Number(value.startReward) + (week - 2) * Number(value.increment), Number(value.maxReward))
}

/** After a goal in a listed game, or on a partner's wall of games. */
export function extendStreak(account: Account) {
  // Ages the streak first, so that a goal after a missed week starts again at 1.
  const streak = currentStreak(account)
  if (streak.activeThisWeek) return
  Object.assign(streak, { weekStreak: streak.weekStreak + 1, activeThisWeek: true })
  // Accounts that stop here get no bonus and no recorded time, which is why their streaks do not
  // age.
  if (!hasSignedUp(account)) return
  lastStreakGoalOf(account).time = daysAgo(0)
  const amount = streakBonus(account, streak.weekStreak)
  if (amount > 0) addTask(account, { type: 'gaming_week_streak_bonus', amount, description: 'Gaming streak bonus' })
}

/**
 * The quote mark in the pattern limits the change to texts that begin with the path. Parsing gives
 * a separate copy, so the stored offers keep their short addresses.
 */
const asSent = (offer: NativeOffer, origin: string): NativeOffer =>
  JSON.parse(JSON.stringify(offer).replaceAll('"/site/', `"${origin}/site/`))

function checkPlatform({ platform }: Request['query']) {
  if (platform !== 'iOS' && platform !== 'Android') throw refuse(400, { message: 'The platform is iOS or Android' })
}

/**
 * Also finds offers that are locked or finished, which the lists leave out.
 */
function offerOf(account: Account, id: string) {
  const offer = offersOf(account).offers.find((offer) => String(offer.id) === id)
  if (!offer) throw refuse(404, { message: 'There is no such offer' })
  return { account, offer }
}

/**
 * Goals are completed in the order of the list. The result is undefined when all are done, and
 * also when there are none.
 */
const nextGoalOf = (offer: NativeOffer) => offer.goals.find((goal) => !goal.completed)

/** An offer that has paid everything is no longer listed. */
const isFinished = (offer: NativeOffer) => offer.goals.length > 0 && !nextGoalOf(offer)

/** A link carries no token. Like a real tracking link, it names its user. */
function followLink({ accounts, params }: Request) {
  const found = offerOf(accountOf(accounts, params.userId), params.id)
  const [firstGoal] = found.offer.goals
  found.offer.inProgress = true
  // Playing one game unlocks the others.
  if (found.offer.type === 'game' && !found.offer.locked)
    for (const offer of offersOf(found.account).offers) offer.locked = false
  // `??=` keeps the time of the first visit, since this runs on every view of the page and on
  // every button press.
  if (firstGoal) firstGoal.conversionAt ??= daysAgo(0)
  return found
}

/** What the tracking network reports when the user reaches the offer's next goal. */
function completeNextGoal(account: Account, offer: NativeOffer) {
  const goal = nextGoalOf(offer)
  if (!goal) return
  // Has to be set, or the next call would find and pay the same goal again.
  goal.completed = true
  // The boosted payout counts only while the goal is boosted, and a missing or zero one falls back
  // to the normal payout.
  goal.actualPayout = (goal.boostDetails?.isBoosted && goal.boostDetails.boostedPayout) || goal.payout
  // Runs before the goal's own task is added, so a streak bonus is added ahead of it.
  if (offer.type === 'game') extendStreak(account)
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
  // An offer without goals ends up here too.
  if (!goal) return page(url, [escaped(offer.name), 'Every goal is completed.'])
  // Both forms post to the page's own address; the second adds the query that the POST route reads
  // to complete every goal.
  const buttons = `<form method="post"><button>Complete this goal</button></form>
<form method="post" action="?goals=all"><button>Complete the whole offer</button></form>`
  return page(url, [escaped(offer.name), `Next goal: ${escaped(goal.displayName)}`], buttons)
}

/** Our own web page of offers. */
function webOffers({ url, accounts, query }: Request) {
  const account = accountOf(accounts, query.user)
  // Locked games show up here once the user has followed the link of an unlocked one.
  const open = offersOf(account).offers.filter((offer) => !offer.locked && !isFinished(offer))
  const links = open.map(
    ({ id, name }) => `<form action="/site/offer/${account.user.id}/${id}"><button>${escaped(name)}</button></form>`,
  )
  return page(url, ['Games and offers', 'This page stands in for our web site.'], links.join(''))
}

const isCategory = (value: unknown): value is GameCategory => Object.values<unknown>(GameCategory).includes(value)

export const offersRoutes: Routes = {
  signedIn: {
    'GET /offers': ({ account, query, origin }): OffersResponse => {
      checkPlatform(query)
      const { offers, showOfferWalls } = offersOf(account)
      // Finished offers are dropped before copying. `offerOf` still finds them by id.
      const sent = offers.filter((offer) => !isFinished(offer)).map((offer) => asSent(offer, origin))
      return {
        games: sent.filter(({ type }) => type === 'game'),
        actions: sent.filter(({ type }) => type === 'action'),
        streaks: { weekly: currentStreak(account) },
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
      // An empty list passes, which clears the preferences.
      if (!Array.isArray(gameCategories) || !gameCategories.every(isCategory)) {
        throw refuse(400, { message: 'Unknown game category' })
      }
      offersOf(account).gameCategories = gameCategories
      return { gameCategories }
    },
  },
  open: {
    'GET /site/offers': webOffers,
    'GET /site/offer/:userId/:id': (request) => offerPage(request.url, followLink(request).offer),
    'POST /site/offer/:userId/:id': (request) => {
      const { account, offer } = followLink(request)
      // Completes one goal in any case, and the rest only if asked. Each pass marks a goal as
      // completed, so the loop ends.
      do completeNextGoal(account, offer)
      while (request.query.goals === 'all' && nextGoalOf(offer))
      return offerPage(request.url, offer)
    },
  },
}
