import { flag, listIfSent, listOf, maybe, number, points, record, required, text, type Infer } from '../fields'

export type LinkId = Infer<typeof required.id>

/** A linked card. */
export const PlaidLink = record({
  id: required.id,
  institutionName: text,
  /** A PNG in base64, or empty. */
  institutionLogo: text,
  isExpired: flag,
})
export type PlaidLink = Infer<typeof PlaidLink>

export const LinkedCards = record({ plaidLinks: listOf(PlaidLink), hasPreviousPlaidLink: maybe(required.flag) })
export type LinkedCards = Infer<typeof LinkedCards>

export const PlaidTokenAnswer = record({ token: required.text })
export const NewCardAnswer = record({ plaidLink: PlaidLink })

/** A linked inbox as the server knows it. */
export const EmailLink = record({
  id: required.id,
  email: required.text,
  shouldRelink: flag,
  /** The server asks the phone for a scrape job that reaches `lookbackDays` back. */
  createJob: flag,
  isPendingSync: flag,
  lookbackDays: number,
  historicalPullComplete: flag,
})
export type EmailLink = Infer<typeof EmailLink>

/** An inbox, plus whether this phone has its sign-in. */
export type EmailAccount = EmailLink & { locallyLinked: boolean }

export const EmailLinksAnswer = record({ links: listIfSent(EmailLink), hasDeletedLinks: flag })

/** The app reads none of its fields, and passes all of them on to an event. */
export const NewEmailJobAnswer = record({})

const EmailJob = record({ createdAt: required.text })
export type EmailJob = Infer<typeof EmailJob>

export const EmailJobsAnswer = listOf(EmailJob)

const ChatGPTAccount = record({
  id: required.id,
  email: text,
  chatgptUserId: text,
  requiresRelink: flag,
  lastSyncedAt: maybe(required.text),
})
export type ChatGPTAccount = Infer<typeof ChatGPTAccount>

export const NewChatGPTLinkAnswer = record({ data: ChatGPTAccount, pointsAwarded: points, isNewLink: flag })

export const ChatGPTLinksAnswer = record({
  links: listIfSent(ChatGPTAccount),
  isEligibleForFirstTimeLinkingBonus: required.flag,
})
