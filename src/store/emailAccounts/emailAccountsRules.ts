import type { EmailAccount } from '../../api/records/links'

export const EMAIL_LINKING_INCENTIVE_PTS = 300

export type Inboxes = { linked: EmailAccount[]; hasDeletedLinks: boolean }

/** The points promised for linking an inbox: only somebody's very first one earns them. */
export const firstLinkIncentive = ({ linked, hasDeletedLinks }: Inboxes) =>
  linked.length === 0 && !hasDeletedLinks ? EMAIL_LINKING_INCENTIVE_PTS : 0

/** An inbox that this phone holds no sign-in for is as broken as one that the server wants linked again. */
export const isInboxInError = ({ shouldRelink, locallyLinked }: EmailAccount) => shouldRelink || !locallyLinked
