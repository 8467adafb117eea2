import type { CashbackOffers, MerchantOffer, PendingCashback } from '../../src/api/records/cashback'
import { dataOf, daysAgo, type Account } from '../accounts'
import { accountOf, refuse, type Request, type Routes } from '../routes'
import { escaped, page } from '../site'
import { exampleShops } from './exampleShops'
import { addTask } from './tasks'

const ORDER_DOLLARS = 64
const POINTS_PER_DOLLAR = 1000

/** The orders whose return period has not ended. */
const cashbackOf = dataOf(({ example }): { pending: PendingCashback[]; orders: number } => ({
  pending:
    example === 'ann' ? [{ id: 1, merchantName: 'Trail Supply', amount: 1600, date: daysAgo(5), points: 1280 }] : [],
  orders: 1,
}))

/** What an order pays, at the first of the shop's rates. */
function pointsAt({ offers: [rate] }: MerchantOffer) {
  const percent = Number(rate.rate_percent)
  return Math.round((percent ? (ORDER_DOLLARS * percent) / 100 : Number(rate.rate_fixed)) * POINTS_PER_DOLLAR)
}

function order(account: Account, shop: MerchantOffer) {
  const held = cashbackOf(account)
  held.pending.push({
    id: ++held.orders,
    merchantName: shop.merchant_name,
    amount: ORDER_DOLLARS * 100,
    date: daysAgo(0),
    points: pointsAt(shop),
  })
}

const ordersAt = (account: Account, { merchant_name }: MerchantOffer) =>
  cashbackOf(account).pending.filter(({ merchantName }) => merchantName === merchant_name)

/** The points of all orders at this shop can now be claimed. */
function endReturnPeriod(account: Account, shop: MerchantOffer) {
  const confirmed = ordersAt(account, shop)
  for (const { merchantName, amount, points } of confirmed) {
    const commissionTransaction = { orderTotal: amount }
    addTask(account, { type: 'cashback_v2', amount: points, description: merchantName, commissionTransaction })
  }
  const held = cashbackOf(account)
  held.pending = held.pending.filter((order) => !confirmed.includes(order))
}

/** The tracked link names the user and the shop. */
function followLink({ accounts, query }: Request) {
  const shop = exampleShops('').find(({ merchant_url }) => merchant_url === query.btn_url)
  if (!shop) throw refuse(404, { message: 'There is no such shop' })
  return { account: accountOf(accounts, query.btn_pub_user), shop }
}

function shopPage(request: Request) {
  const { account, shop } = followLink(request)
  const { btn_url, btn_pub_user } = request.query
  const button = (step: string, label: string) => {
    const action = escaped(`?${new URLSearchParams({ btn_url, btn_pub_user, step }).toString()}`)
    return `<form method="post" action="${action}"><button>${label}</button></form>`
  }
  const pending = ordersAt(account, shop).reduce((sum, { points }) => sum + points, 0)
  const text = `This page stands in for the shop. An order of $${ORDER_DOLLARS} pays ${pointsAt(shop)} points.`
  return page(
    request.url,
    [shop.merchant_name, pending ? `${text} Pending until the return period ends: ${pending} points.` : text],
    button('order', 'Place an order') + (pending ? button('confirm', 'End the return period') : ''),
  )
}

export const cashbackRoutes: Routes = {
  signedIn: {
    'GET /cashback/pending': ({ account }) => ({ pendingCashbacks: cashbackOf(account).pending }),
    'GET /cashback/offers': ({ account, origin }): CashbackOffers => ({
      merchantOffers: exampleShops(origin),
      btn_url: `${origin}/site/cashback`,
      btn_ref: 'zuvi',
      btn_pub_ref: 'app',
      btn_pub_user: String(account.user.id),
      disclaimer: 'Points are confirmed once the return period of the shop has ended.',
    }),
  },
  open: {
    'GET /site/cashback': shopPage,
    'POST /site/cashback': (request) => {
      const { account, shop } = followLink(request)
      if (request.query.step === 'order') order(account, shop)
      if (request.query.step === 'confirm') endReturnPeriod(account, shop)
      return shopPage(request)
    },
  },
}
