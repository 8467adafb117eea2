import type { TaskType } from '../../src/api/records/task'
import { daysAgo, type Account } from '../accounts'
import { accountOf, refuse, type Request, type Routes } from '../routes'
import { escaped, page } from '../site'
import { checklistOf } from './checklist'
import { retailersOf } from './receipts'
import { award, creditBoostOf } from './tasks'
import { isBeforeThisWeek } from './weeks'

// The app's pages promise these amounts in their texts; the points map does not have them.
const EXTENSION_POINTS = { install: 400, weekly: 10 }
const CREDIT_BOOST_POINTS = 1000

const EXTENSION = 'Zuvi Chrome Extension'
const CREDIT_BOOST = 'Experian Boost'

/** Pays for the installation, and then once in each later week. Returns the text for the page. */
function reportBrowsing(account: Account): string {
  const held = retailersOf(account)
  const lastTime = held.extensionRewardTime
  if (lastTime && !isBeforeThisWeek(lastTime)) return 'This week has been paid already.'
  held.extensionRewardTime = daysAgo(0)
  checklistOf(account).done.add('browser_extension_install')
  const { install, weekly } = EXTENSION_POINTS
  const reward = lastTime
    ? { type: 'webextension_weekly' as TaskType, amount: weekly, description: 'Browser extension weekly reward' }
    : { type: 'webextension_install_bonus' as const, amount: install, description: 'Installed the browser extension' }
  award(account, reward)
  return `You earned ${reward.amount} points.`
}

/** The user types the extension's address on a computer, so it names nobody: the page has a button for each account. */
function extensionButton(account: Account) {
  const { id, firstName, phoneNumber } = account.user
  const action = retailersOf(account).extensionRewardTime ? 'Browse' : 'Install'
  const name = escaped(`${firstName} ${phoneNumber}`)
  return `<form method="post" action="?user=${id}"><button>${action} as ${name}</button></form>`
}

function enrollingAccount({ accounts, query }: Request) {
  const account = accounts.all.find((account) => creditBoostOf(account).tokens.has(query.load))
  if (!account) throw refuse(404, { message: 'There is no such enrollment' })
  return account
}

/** The bonuses that are earned on a web page outside the app. */
export const siteBonusesRoutes: Routes = {
  open: {
    'GET /site/desktop': ({ url, accounts }) => {
      const newestFirst = accounts.all.filter(({ isDeleted }) => !isDeleted).reverse()
      return page(url, [EXTENSION, 'This page stands in for the extension.'], newestFirst.map(extensionButton).join(''))
    },
    'POST /site/desktop': ({ url, accounts, query }) =>
      page(url, [EXTENSION, reportBrowsing(accountOf(accounts, query.user))]),

    'GET /site/experian/registration/': ({ url }) =>
      page(
        url,
        [CREDIT_BOOST, `This page stands in for the partner. A first enrollment pays ${CREDIT_BOOST_POINTS} points.`],
        '<form method="post"><button>Enroll</button></form>',
      ),
    'POST /site/experian/registration/': (request) => {
      const account = enrollingAccount(request)
      const held = creditBoostOf(account)
      if (!held.isEnrolled) {
        award(account, { type: 'credit_boost' as TaskType, amount: CREDIT_BOOST_POINTS, description: CREDIT_BOOST })
      }
      held.isEnrolled = true
      return page(request.url, [CREDIT_BOOST, 'You are enrolled.'])
    },
  },
}
