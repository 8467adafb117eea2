import type { EmailAccount } from '../../api/records/links'

export const EMAIL_LINKING_INCENTIVE_PTS = 300

export const MAX_INBOXES = 3

/** How far back the first job of an inbox reads. */
export const INBOX_HISTORY_DAYS = 730

/** The points promised for one e-mail receipt. */
export const ALL_RECEIPTS_MAX = 3

/** The named cohorts of `EMAIL_PURCHASE_V3`. */
export const EmailPurchaseCohort = {
  AllReceiptsV3: 'ALL_RECEIPTS_V3',
  AllReceiptsWithWeekly: 'ALL_RECEIPTS_WITH_WEEKLY',
} as const

export type Inboxes = { linked: EmailAccount[]; hasDeletedLinks: boolean }

/** The points promised for linking an inbox: only somebody's very first one earns them. */
export const firstLinkIncentive = ({ linked, hasDeletedLinks }: Inboxes, isRead: boolean) =>
  isRead && linked.length === 0 && !hasDeletedLinks ? EMAIL_LINKING_INCENTIVE_PTS : 0

/** An inbox that this phone holds no sign-in for is as broken as one that the server wants linked again. */
export const isInboxInError = ({ shouldRelink, locallyLinked }: EmailAccount) => shouldRelink || !locallyLinked

/** The server wants a scrape job for the inbox, and this phone holds its sign-in. */
export const isDueForJob = ({ locallyLinked, createJob }: EmailAccount) => locallyLinked && createJob
