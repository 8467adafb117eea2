/*
 * Links bank cards, e-mail inboxes and ChatGPT accounts, and pays the bonuses that go with them.
 * Each kind has its own store per account, and the routes change the objects in it directly. The
 * flags `hasEverLinked` and `hasDeletedLinks` outlive the links, so removing a link and adding it
 * again earns no second first-time bonus. No timers run: the two GET routes for inboxes and
 * ChatGPT bring the state up to date when the app asks. Ids come from one counter for all
 * accounts.
 */
import { randomUUID } from 'node:crypto'
import { readFileSync } from 'node:fs'
import type { ChatGPTAccount, EmailJob, EmailLink, LinkId, PlaidLink } from '../../src/api/records/links'
import type { TaskType } from '../../src/api/records/task'
import { isRecord } from '../../src/utils/records'
import { MINUTE } from '../../src/utils/time'
import { dataOf, daysAgo, hasSignedUp } from '../accounts'
import { pageOf, refuse, type Routes } from '../routes'
import { pointsMapOf } from './app'
import { firstEmailReceipt, firstPurchases } from './exampleTasks'
import { addTask, award, tasksOf } from './tasks'
import { isBeforeThisWeek } from './weeks'

const MOST_CHAT_ACCOUNTS = 3
/** How long the job that reads an inbox takes. */
const JOB_TIME = MINUTE

/**
 * The first id given out is 101, clear of the fixed id 1 of the example card.
 */
let lastId = 100
const newId = () => ++lastId

/**
 * The path is relative to the working directory, so the server has to be started from the
 * project's root.
 */
const harborLogo = () => readFileSync('server/pictures/harbor-credit-union.png', 'base64')

/** `cards` has the newest first. */
export const cardsOf = dataOf(({ example }): { cards: PlaidLink[]; hasEverLinked: boolean } => {
  // Ann's card works, while Eve's has expired and needs a relink.
  const hasEverLinked = example === 'ann' || example === 'eve'
  const card = {
    id: 1,
    institutionName: 'Harbor Credit Union',
    institutionLogo: harborLogo(),
    isExpired: example === 'eve',
  }
  return { cards: hasEverLinked ? [card] : [], hasEverLinked }
})

/**
 * `createJob` starts as false; the next request for the list of inboxes turns it on.
 */
const newInbox = (email: string): EmailLink => ({
  id: newId(),
  email,
  shouldRelink: false,
  createJob: false,
  isPendingSync: false,
  lookbackDays: 14,
  historicalPullComplete: false,
})

/** `jobs` has the newest first. The app lists them as paid weeks, so it gets none that paid nothing. */
export const inboxesOf = dataOf(({ example, user }) => {
  const links: EmailLink[] = example === 'eve' ? [{ ...newInbox(user.email), shouldRelink: true }] : []
  // All of these jobs are more than two weeks old, and no job falls between days 30 and 44, so the
  // history has a gap.
  const jobs: (EmailJob & { linkId: LinkId; wasUnpaid?: boolean })[] = links.flatMap(({ id }) =>
    [16, 23, 30, 44, 51].map((days) => ({ linkId: id, createdAt: daysAgo(days) })),
  )
  return { links, jobs, hasDeletedLinks: false }
})

// The address that the simulated sign-in suggests, so that accepting it repairs this link.
const EVES_CHAT = { email: 'chat@example.com', chatgptUserId: 'user-chat@example.com', requiresRelink: true }

export const chatAccountsOf = dataOf(({ example }): { links: ChatGPTAccount[]; hasEverLinked: boolean } => ({
  links: example === 'eve' ? [{ id: newId(), ...EVES_CHAT }] : [],
  hasEverLinked: example === 'eve',
}))

/** When ChatGPT last paid a user who signed up. The link bonus counts for its week. */
const chatRewardOf = dataOf((): { time?: string } => ({}))

/**
 * Ids from the path are text while held ids can be numbers, so both are compared as text. The
 * result is the held object itself, so callers can change it in place.
 */
function byId<Link extends { id: LinkId }>(links: Link[], id: string): Link {
  const link = links.find((held) => String(held.id) === id)
  if (!link) throw refuse(404, { message: 'There is no such link' })
  return link
}

// Repeating a DELETE is not an error.
const without = <Link extends { id: LinkId }>(links: Link[], id: string) =>
  links.filter((held) => String(held.id) !== id)

/**
 * Returns the address as it came, or refuses the request, so callers can use the result without
 * another check.
 */
function address(email: unknown): string {
  if (typeof email === 'string' && email.includes('@')) return email
  throw refuse(400, { message: 'The e-mail address is not valid' })
}

const linkToken = () => ({ token: `link-${randomUUID()}` })

export const linkingRoutes: Routes = {
  signedIn: {
    'GET /linkedAccounts': ({ account }) => {
      const { cards, hasEverLinked } = cardsOf(account)
      return { plaidLinks: cards, hasPreviousPlaidLink: hasEverLinked || cards.length > 0 }
    },
    'POST /tasks/claimBankLinkBonus': ({ account, accounts }) => {
      if (cardsOf(account).cards.length === 0) throw refuse(400, { message: 'No card is linked' })
      // The bonus is paid once. Ann and Eve already have it in their histories, so a claim by
      // either does nothing.
      if (tasksOf(account).history.some(({ type }) => type === 'link_bank_account')) return
      const amount = pointsMapOf(accounts).link_bank_account
      award(account, { type: 'link_bank_account', amount, description: 'Linked a card' })
    },
    'GET /plaid/link': linkToken,
    'GET /plaid/link/:id': ({ account, params }) => byId(cardsOf(account).cards, params.id) && linkToken(),
    'POST /plaid/item': ({ account, body: { publicToken, metadata } }) => {
      if (!publicToken || !isRecord(metadata)) throw refuse(400, { message: 'The public token is missing' })
      const institutionName = isRecord(metadata.institution) ? String(metadata.institution.name) : 'Bank account'
      const plaidLink = { id: newId(), institutionName, institutionLogo: '', isExpired: false }
      // Has to run before the flag is set below. Because the flag survives a removal, a second
      // card brings no new starter purchases.
      if (hasSignedUp(account) && !cardsOf(account).hasEverLinked) {
        for (const purchase of firstPurchases()) addTask(account, purchase)
      }
      cardsOf(account).cards.unshift(plaidLink)
      cardsOf(account).hasEverLinked = true
      return { plaidLink }
    },
    'POST /plaid/relink/:id': ({ account, params }) => {
      // An unknown id ends in a 404 before anything changes.
      byId(cardsOf(account).cards, params.id).isExpired = false
    },
    'DELETE /plaid/:id': ({ account, params }) => {
      // `hasEverLinked` stays as it is, so the app still learns that there was a card.
      cardsOf(account).cards = without(cardsOf(account).cards, params.id)
    },

    'GET /email/linksv2': ({ account }) => {
      const { links, jobs, hasDeletedLinks } = inboxesOf(account)
      for (const link of links) {
        // The newest job comes first, so the first match is this inbox's last job.
        const lastJob = jobs.find(({ linkId }) => linkId === link.id)
        // A sync counts as finished once its job is more than a minute old, and that is noticed
        // only here.
        if (link.isPendingSync && lastJob && Date.now() - Date.parse(lastJob.createdAt) > JOB_TIME) {
          Object.assign(link, { isPendingSync: false, historicalPullComplete: true })
        }
        const isNew = !lastJob && !link.historicalPullComplete
        const isWeekOver = hasSignedUp(account) && lastJob && isBeforeThisWeek(lastJob.createdAt)
        // Only ever turned on here; posting a job turns it off. It asks for a job when an inbox
        // has never been read, or when a new week has begun since its last one.
        if (isNew || isWeekOver) link.createJob = true
      }
      return { links, hasDeletedLinks }
    },
    'POST /email/link': ({ account, accounts, body }) => {
      const email = address(body.email)
      const { links, hasDeletedLinks } = inboxesOf(account)
      const known = links.find((link) => link.email === email)
      // Linking a known address again just repairs the link, without a bonus.
      if (known) return Object.assign(known, { shouldRelink: false })
      // Checked before the new inbox is added, as the list would no longer be empty afterwards.
      // Only the first inbox an account ever links is paid.
      if (links.length === 0 && !hasDeletedLinks) {
        award(account, { type: 'link_email', amount: pointsMapOf(accounts).link_email, description: 'Linked an inbox' })
      }
      links.push(newInbox(email))
      return links.at(-1)
    },
    'POST /email/job': ({ account, accounts, body: { jobId, email, lookbackDays } }) => {
      const { links, jobs } = inboxesOf(account)
      const link = links.find((held) => held.email === email)
      if (!link) throw refuse(404, { message: 'This inbox is not linked' })
      Object.assign(link, { createJob: false, isPendingSync: true })
      // Looks at the jobs of all inboxes, so a second inbox brings no further receipt. It has to
      // come before the new job is stored.
      if (hasSignedUp(account) && jobs.length === 0) addTask(account, firstEmailReceipt())
      // An inbox pays weekly from the week after its first job.
      const lastJob = jobs.find(({ linkId }) => linkId === link.id)
      // With a first job on Wednesday, neither that one nor another on Friday is paid, but one in
      // the following week is. This too needs the list as it was before the new job.
      const isPaid = hasSignedUp(account) && !!lastJob && isBeforeThisWeek(lastJob.createdAt)
      if (isPaid) {
        const amount = pointsMapOf(accounts).email_sync
        addTask(account, { type: 'email_sync', amount, description: 'Inbox weekly reward' })
      }
      // Unpaid jobs are stored as well, because the next payment depends on the date of the last
      // job. The flag only hides them from the list of paid weeks.
      jobs.unshift({ linkId: link.id, createdAt: daysAgo(0), wasUnpaid: hasSignedUp(account) && !isPaid })
      return { id: newId(), jobId, email, lookbackDays }
    },
    'GET /email/links/:id/jobs': ({ account, params, query }) => {
      const jobs = inboxesOf(account).jobs.filter((job) => String(job.linkId) === params.id && !job.wasUnpaid)
      return pageOf(jobs, query, 20)
    },
    'DELETE /email/link/:id': ({ account, params }) => {
      const inboxes = inboxesOf(account)
      const links = without(inboxes.links, params.id)
      // Removing an unknown id leaves the flag alone, so it cannot cost the account its first
      // bonus. The jobs stay, which keeps the starter receipt from coming twice.
      if (links.length < inboxes.links.length) Object.assign(inboxes, { links, hasDeletedLinks: true })
    },

    'GET /chatgpt/links': ({ account, accounts }) => {
      const { links, hasEverLinked } = chatAccountsOf(account)
      const last = chatRewardOf(account)
      // Needs a link that works, and a last payment from an earlier week. After several weeks away
      // a single reward is paid, since the time then moves to now.
      if (last.time && isBeforeThisWeek(last.time) && links.some((link) => !link.requiresRelink)) {
        last.time = daysAgo(0)
        const amount = pointsMapOf(accounts).chatgpt_weekly
        award(account, { type: 'chatgpt_weekly' as TaskType, amount, description: 'ChatGPT weekly reward' })
      }
      return { links, isEligibleForFirstTimeLinkingBonus: !hasEverLinked }
    },
    'POST /chatgpt/link': ({ account, accounts, body }) => {
      const email = address(body.email)
      // A link that waits for a relink does not hold its address, so another user can take it
      // over.
      const isTaken = accounts.all.some(
        (other) =>
          other !== account && chatAccountsOf(other).links.some((link) => link.email === email && !link.requiresRelink),
      )
      if (isTaken) throw refuse(409, { message: 'This account is linked to another user' })

      const held = chatAccountsOf(account)
      // Leaves out a link with the same address, so that relinking replaces it and does not count
      // towards the limit. With three held, relinking one leaves two others and passes, while a
      // fourth address finds three and is refused.
      const others = held.links.filter((link) => link.email !== email)
      if (others.length >= MOST_CHAT_ACCOUNTS)
        throw refuse(400, { message: 'Maximum limit of 3 active ChatGPT accounts reached' })

      const data = { id: newId(), email, chatgptUserId: String(body.chatgptUserId), requiresRelink: false }
      // Read before `hasEverLinked` is set two steps below; afterwards the bonus would always be
      // 0.
      const pointsAwarded = held.hasEverLinked ? 0 : pointsMapOf(accounts).chatgpt_linking_incentive
      // Nothing was filtered out, so the address is new to this account.
      const isNewLink = others.length === held.links.length
      Object.assign(held, { links: [...others, data], hasEverLinked: true })
      // `??=` keeps the earlier time, so linking another account in a later week does not push
      // back a weekly reward that is due.
      if (hasSignedUp(account)) chatRewardOf(account).time ??= daysAgo(0)
      if (pointsAwarded > 0)
        award(account, { type: 'link_chatgpt' as TaskType, amount: pointsAwarded, description: 'Linked ChatGPT' })
      return { data, pointsAwarded, isNewLink }
    },
    'DELETE /chatgpt/unlink/:id': ({ account, params }) => {
      chatAccountsOf(account).links = without(chatAccountsOf(account).links, params.id)
    },
  },
}
