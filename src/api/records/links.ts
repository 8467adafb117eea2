/** A number or a text, kept as it came. */
export type LinkId = number | string

/** A linked card. */
export type PlaidLink = {
  id: LinkId
  institutionName: string
  /** A PNG in base64, or empty. */
  institutionLogo: string
  isExpired: boolean
}

export const readPlaidLink = (link: PlaidLink): PlaidLink => ({
  ...link,
  institutionName: typeof link.institutionName === 'string' ? link.institutionName : '',
  institutionLogo: typeof link.institutionLogo === 'string' ? link.institutionLogo : '',
})

/** A linked inbox as the server knows it. */
export type EmailLink = {
  id: LinkId
  email: string
  shouldRelink: boolean
  /** The server asks the phone for a scrape job that reaches `lookbackDays` back. */
  createJob: boolean
  isPendingSync: boolean
  lookbackDays: number
  historicalPullComplete: boolean
}

/** An inbox with the one fact that only the phone knows: whether it holds the sign-in. */
export type EmailAccount = EmailLink & { locallyLinked: boolean }

export type EmailJob = { createdAt: string }

export type ChatGPTAccount = {
  id: LinkId
  email: string
  chatgptUserId: string
  requiresRelink: boolean
  lastSyncedAt?: string
}
