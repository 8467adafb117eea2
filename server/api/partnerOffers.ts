import type { TaskType } from '../../src/api/records/task'
import type { Accounts } from '../accounts'
import { accountOf, refuse, type Handler, type Request, type Routes } from '../routes'
import { page } from '../site'
import type { NewTask } from './exampleTasks'
import { extendStreak } from './offers'
import { addTask, award } from './tasks'

/** The app has no rule for this type: it only lists it in the history. */
const OTHER = 'partner_offer' as TaskType

/** What each partner pays for its one example offer. */
const REWARDS = {
  adjoe: { type: 'offer_wall_adjoe', amount: 400, description: 'Game playtime reward' },
  besitos: { type: 'offer_wall_besitos', amount: 350, description: 'Moon Garden' },
  revu: { type: OTHER, amount: 600, description: 'RevU offer' },
  adgem: { type: OTHER, amount: 450, description: 'AdGem offer' },
  magicReceipts: { type: OTHER, amount: 1000, description: 'Magic Receipts offer' },
} satisfies Record<string, NewTask>

type Partner = keyof typeof REWARDS

function pay(accounts: Accounts, userId: unknown, partner: Partner) {
  const account = accountOf(accounts, userId)
  const reward = REWARDS[partner]
  if (reward.type === OTHER) return award(account, reward)
  addTask(account, reward)
  extendStreak(account)
}

/** A partner's web page. Its address names the user, and its button makes the partner report a reward. */
function partnerPage(path: string, partner: Partner, title: string, userIdOf: (request: Request) => string) {
  const text = `This page stands in for the partner. Its example offer pays ${REWARDS[partner].amount} points.`
  const show: Handler = ({ url }) =>
    page(url, [title, text], '<form method="post"><button>Complete the offer</button></form>')
  const complete: Handler = (request) => {
    pay(request.accounts, userIdOf(request), partner)
    return page(request.url, [title, 'The offer is completed.'])
  }
  return { [`GET /site/${partner}${path}`]: show, [`POST /site/${partner}${path}`]: complete }
}

export const partnerOffersRoutes: Routes = {
  open: {
    ...partnerPage('/play', 'adjoe', 'Playtime games', ({ query }) => query.user_id),
    ...partnerPage('/v2/:publisher/:userId', 'besitos', 'Partner games', ({ params }) => params.userId),
    ...partnerPage('/wallresp/:publisher/offers', 'revu', 'RevU offers', ({ query }) => query.uid),
    ...partnerPage('/v1/wall', 'adgem', 'AdGem offers', ({ query }) => query.playerid),

    // For the partners whose offers are in an SDK. Their stand-ins make the call.
    'POST /simulator/rewards/offer': ({ accounts, body: { userId, partner } }) => {
      if (partner !== 'adjoe' && partner !== 'magicReceipts') throw refuse(400, { message: 'There is no such partner' })
      pay(accounts, userId, partner)
    },
  },
}
