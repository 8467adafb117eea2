/*
 * Makes the tasks that the example accounts start with, and those that a new user gets for a first
 * card or inbox. Small builders on top of `task` fill in the nested records for purchases, games
 * and surveys, and `EXAMPLE_TASKS` arranges the results into lists by account. The entries are
 * functions, so each call builds new rows with dates relative to that moment. Builders that set no
 * `createdAt` leave it to their caller, to `inOrder` or to whatever adds the task.
 */
import { INTRO_SURVEY_ID, type TaskRecord } from '../../src/api/records/task'
import { daysAgo, type ExampleName } from '../accounts'
import { exampleGameId } from './exampleOffers'

/**
 * Only these three fields are required; everything else in a task record may be left out.
 */
export type NewTask = Pick<TaskRecord, 'type' | 'amount' | 'description'> & Partial<TaskRecord>

type ExampleTasks = { incomplete?: NewTask[]; pending?: NewTask[]; history?: NewTask[] }

/**
 * `more` is spread last, so it can replace even the three basic fields.
 */
const task = (type: TaskRecord['type'], amount: number, description: string, more?: Partial<TaskRecord>): NewTask => ({
  type,
  amount,
  description,
  ...more,
})

/**
 * `amount` is the reward in points and `dollars` the price paid. The transaction id is the price
 * in cents, 62.4 giving 6240, rounded because floating point can leave a fraction. Equal prices
 * therefore give equal ids.
 */
function purchase(amount: number, merchantName: string, dollars: number, category: string[], days: number): NewTask {
  const date = daysAgo(days)
  const Transaction = { id: Math.round(dollars * 100), date, amount: dollars, merchantName, category }
  return task('transaction', amount, merchantName, { createdAt: date, Transaction })
}

/**
 * The game's name does double duty: it is the task's description and the key from which
 * `exampleGameId` gets the offer id, so it has to be spelled as in the example offers.
 */
const gameReward = (amount: number, name: string, displayName: string, goalNumber: number) =>
  task('offer_wall_native', amount, name, {
    userNativeOfferEarning: {
      NativeOfferId: exampleGameId(name),
      NativeOffer: { type: 'game', name, multiGoal: true },
      NativeOfferGoal: { displayName, goalNumber },
    },
  })

// Only a path here; the server prepends its origin in the response.
const survey = (id: number, amount: number, description: string) =>
  task('survey', amount, description, { Survey: { id, surveyType: 'typeform', typeformURL: '/site/form' } })

/** The deck shows the newest first. Tasks all created "now" would be ordered by chance. */
const inOrder = (row: NewTask, place: number): NewTask => ({ createdAt: daysAgo(place / 1000), ...row })

/**
 * Purchases hold this very array, not a copy, so changing the category of one would change it for
 * the others.
 */
const GROCERIES = ['Shops', 'Supermarkets and Groceries']
const COFFEE = ['Food and Drink', 'Restaurants', 'Coffee Shop']

/** What Ann earns in about seven weeks: 4,475 points. */
const annsRound = (days: number): NewTask[] =>
  [
    purchase(15, 'Harbor Market', 62.4, GROCERIES, 0),
    task('retailer_weekly', 25, 'Target weekly bonus', { retailer: 'target' }),
    gameReward(1800, 'Gem Lagoon', 'Reach level 40', 3),
    task('receipt_scan', 5, 'Receipt from Maple Pharmacy'),
    task('email_receipt', 10, 'Fern & Field', { Receipt: { receiptDate: daysAgo(days + 18), total: 48.5 } }),
    task('survey', 200, 'Grocery habits survey'),
    task('cashback_v2', 640, 'Trailhead Outfitters', { commissionTransaction: { orderTotal: 6400 } }),
    purchase(5, 'Blue Door Coffee', 6.75, COFFEE, 0),
    task('offer_wall_adjoe', 1475, 'Game playtime reward'),
    task('rewarded_video_streak_bonus', 50, 'Video streak bonus'),
    task('referral', 250, 'Invited a friend'),
  ].map((row, place) => ({ ...row, createdAt: daysAgo(days + 2 + place * 4) }))

/** The survey hub knows it by this name. */
const introSurvey = () => survey(INTRO_SURVEY_ID, 100, 'Introduction Survey')

/** What waits on Home at the end of onboarding. */
export const newcomerTasks = (): ExampleTasks => ({ incomplete: [introSurvey()] })

/** What the server finds on a newly linked card, and in a newly linked inbox. */
export const firstPurchases = () => [
  purchase(15, 'Harbor Market', 54.18, GROCERIES, 0),
  purchase(5, 'Blue Door Coffee', 5.25, COFFEE, 1),
]
/**
 * Linking adds this once, with the first job that reads an inbox of a user who signed up.
 */
export const firstEmailReceipt = () =>
  task('email_receipt', 3, 'Fern & Field', { Receipt: { receiptDate: daysAgo(2), total: 48.5 } })

/** Each history adds up to its account's points. Ann's cash-outs are in her list of cash-outs too. */
export const EXAMPLE_TASKS: Partial<Record<ExampleName, () => ExampleTasks>> = {
  // The four rounds bring 4 × 4,475 = 17,900 points, the two links 550, and the cash-outs take
  // 14,250, which leaves 4,200. A round spans days 2 to 42 after its offset, so rounds 48 days
  // apart never overlap. The list itself is not sorted by date, as the cash-outs come last.
  ann: () => ({
    incomplete: [
      purchase(15, 'Harbor Market', 54.18, GROCERIES, 0),
      task('retailer_weekly', 25, 'Target weekly bonus', { retailer: 'target' }),
      purchase(5, 'Blue Door Coffee', 5.25, COFFEE, 1),
      gameReward(250, 'Gem Lagoon', 'Reach level 10', 1),
      introSurvey(),
    ].map(inOrder),
    pending: [
      { ...gameReward(600, 'Dragon Bakery', 'Open the second shop', 2), createdAt: daysAgo(3) },
      task('offer_wall_besitos', 350, 'Moon Garden', { createdAt: daysAgo(12) }),
    ],
    history: [
      ...[0, 48, 96, 144].flatMap(annsRound),
      task('link_retailer_account', 50, 'Linked Target', { createdAt: daysAgo(198) }),
      task('link_bank_account', 500, 'Linked a card', { createdAt: daysAgo(199) }),
      ...ANNS_CASHOUTS.map(({ points, label, days }) => task('cashout', -points, label, { createdAt: daysAgo(days) })),
    ],
  }),
  cleo: newcomerTasks,
  dev: newcomerTasks,
  // 1,300 + 300 + 500 leaves 2,100 points.
  eve: () => ({
    history: [
      task('survey', 1300, 'Grocery habits survey', { createdAt: daysAgo(30) }),
      task('email_receipt', 300, 'Linked an inbox', { createdAt: daysAgo(88) }),
      task('link_bank_account', 500, 'Linked a card', { createdAt: daysAgo(89) }),
    ],
  }),
  // The history comes to 1,250 points. `inOrder` makes the survey slightly older than the
  // purchase, which keeps its own date.
  ben: () => ({
    incomplete: [purchase(10, 'Harbor Market', 23.9, GROCERIES, 0), introSurvey()].map(inOrder),
    history: [
      { ...gameReward(1000, 'Comet Courier', 'Finish ten deliveries', 1), createdAt: daysAgo(2) },
      task('receipt_activation_bonus', 250, 'First receipt scanned', { createdAt: daysAgo(5) }),
    ],
  }),
}

/**
 * Points are positive here and negated in Ann's history. Her entry above reads this constant only
 * when it is called, after the module has loaded; calling it while the module loads would throw.
 */
export const ANNS_CASHOUTS = [
  { points: 8250, method: 'TREMENDOUS_PAYPAL', label: 'PayPal', days: 45 },
  { points: 6000, method: 'TREMENDOUS', label: 'Gift card', days: 130 },
]
