import { expect } from 'vitest'
import type { Account } from '../../../server/accounts'
import { healthOf } from '../../../server/api/health'
import { insuranceOf } from '../../../server/api/insurance'
import { cardsOf, chatAccountsOf, inboxesOf } from '../../../server/api/linking'
import { retailersOf } from '../../../server/api/receipts'
import { scansOf } from '../../../server/api/scans'
import { addTask, tasksOf } from '../../../server/api/tasks'
import { REFUSED_REPEAT } from '../../../server/faults'
import { connectInsuranceAccount } from '../autoInsurance/autoInsuranceOperations'
import { linkChatGPTAccount } from '../chatGPT/chatGPTOperations'
import { wasSkipped } from '../createAppAsyncThunk'
import { createEmailLink } from '../emailAccounts/emailAccountsOperations'
import { saveGoogleFitConnection } from '../health/healthOperations'
import { createPlaidLink } from '../linkedAccount/cards/cardOperations'
import { linkAccount } from '../linkedAccount/microblink/loginOperations'
import { scanReceipt } from '../receipts/receiptsOperations'
import { isOutcomeOpen } from '../sendOnce'
import { claimTask } from '../task/taskOperations'
import { FAULTS, type Deed, type World } from './world.testSetup'

const PURCHASE = { type: 'transaction', amount: 10, description: 'A claimed purchase' } as const

/** The links, scans and claims that a person makes, each with what the server holds of it. */
export function links(world: World): Deed[] {
  const inbox = () => world.app.dispatch(createEmailLink({ email: '' }))
  const chatGPT = () => world.app.dispatch(linkChatGPTAccount())
  const scan = () => world.app.dispatch(scanReceipt({ receipt: { merchantName: 'Corner Market' } }))
  const card = () =>
    world.app.dispatch(createPlaidLink({ publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }))
  const insurance = () => {
    const connectionId = String(insuranceOf(world.account()).accounts.length)
    return world.app.dispatch(connectInsuranceAccount({ connectionId, isLinked: true }))
  }
  async function claim() {
    const answer = await world.app.dispatch(claimTask(addTask(world.account(), PURCHASE)))
    const isUnconfirmed = claimTask.rejected.match(answer) && answer.payload?.isRefused === false
    return isUnconfirmed ? { type: answer.type, error: { name: 'OutcomeOpen' } } : answer
  }
  const health = () => world.app.dispatch(saveGoogleFitConnection())
  const shop = () =>
    world.app.dispatch(
      linkAccount({
        retailer: world.oneOf(['amazon', 'walmart', 'target']),
        userId: world.account().user.id,
        email: 'me@example.com',
        password: 'secret',
        shouldAutoSync: false,
        shouldShowWebView: world.happens(0.5),
      }),
    )

  type Attempt = () => Promise<{ type: string; error?: unknown }>
  /** The others may link the same account again. */
  const alwaysNew: Attempt[] = [card, insurance, claim]
  const deed = (attempt: Attempt, held: (account: Account) => unknown[], call: string, ...reads: string[]): Deed => ({
    call,
    reads,
    act: {
      async [attempt.name]() {
        const account = world.account()
        const before = held(account).length
        const { error } = await attempt()
        const made = held(account).length - before
        expect(made, `the results of one ${attempt.name}`).toBeLessThanOrEqual(1)
        const isCalledFailure = error && !wasSkipped(error) && !isOutcomeOpen(error)
        if (isCalledFailure) expect(made, `what a failed ${attempt.name} has made`).toBe(0)
        const found = alwaysNew.includes(attempt) ? made : held(account).length
        if (!error) expect(found, `what a successful ${attempt.name} has made`).toBeGreaterThan(0)
      },
    }[attempt.name],
  })

  // After a real refusal a shop that was linked earlier would look the same.
  const mayBeRefusedTwice = (link: Deed): Deed => ({ ...link, faults: [...FAULTS, REFUSED_REPEAT, REFUSED_REPEAT] })

  return [
    deed(shop, (account) => retailersOf(account).linked, 'POST /receipts/accountLink', 'GET /receipts/linkBonus/'),
    ...[
      deed(card, (account) => cardsOf(account).cards, 'POST /plaid/item', 'GET /linkedAccounts'),
      deed(inbox, (account) => inboxesOf(account).links, 'POST /email/link', 'GET /email/linksv2'),
      deed(chatGPT, (account) => chatAccountsOf(account).links, 'POST /chatgpt/link', 'GET /chatgpt/links'),
      deed(insurance, (account) => insuranceOf(account).accounts, 'POST /insurance/connect', 'GET /insurance/accounts'),
      deed(health, (account) => healthOf(account).sources, 'POST /health/googlefit/connect', 'GET /health/sources'),
      deed(
        claim,
        (account) => tasksOf(account).history.filter(({ description }) => description === PURCHASE.description),
        'PUT /tasks/:id',
        'GET /tasks/incomplete',
      ),
      deed(scan, (account) => scansOf(account).times, 'POST /receipts/scan', 'GET /receipts/info'),
    ].map(mayBeRefusedTwice),
  ]
}
