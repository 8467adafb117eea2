import type { EmailAccount, PlaidLink } from '../../../api/records/links'
import { isInboxInError } from '../../../store/emailAccounts/emailAccountsRules'
import type { LinkedRetailer } from '../../../store/linkedAccount/linkedRetailer'
import { RETAILER_ORDER } from '../../../utils/retailers/retailers'

/** One broken link. */
export type ConnectionError = { id: string } & (
  | { type: 'retailer'; retailerId: string }
  | { type: 'plaid'; plaidLink: PlaidLink }
  | { type: 'gmail'; email: string }
  | { type: 'health' | 'chatgpt' | 'location' }
)

export type ConnectionErrorType = ConnectionError['type']

export type ConnectionErrorSummary = {
  hasErrors: boolean
  totalErrorCount: number
  /** The kinds present, each once. */
  errorTypes: ConnectionErrorType[]
  shouldShowConsolidated: boolean
}

type Retailers = Partial<Record<string, Pick<LinkedRetailer, 'status'>>>

/** Each retailer's state is read from the partner that serves it. */
export function brokenRetailers(microblink: Retailers, rover: Retailers, roverRetailers: readonly string[]) {
  const broken = (retailers: Retailers) =>
    Object.keys(retailers).filter((key) => RETAILER_ORDER.includes(key) && retailers[key]?.status === 'ERROR')
  return [
    ...broken(microblink).filter((key) => !roverRetailers.includes(key)),
    ...broken(rover).filter((key) => roverRetailers.includes(key)),
  ]
}

export type Links = {
  brokenRetailerIds: string[]
  cards: PlaidLink[]
  inboxes: EmailAccount[]
  isHealthBroken: boolean
  isChatGPTBroken: boolean
  isLocationBroken: boolean
}

/** The broken links, in the order in which their cards are shown. */
export function listConnectionErrors(links: Links): ConnectionError[] {
  const single = (type: 'health' | 'chatgpt' | 'location', isBroken: boolean) =>
    isBroken ? [{ id: `${type}-error`, type }] : []
  return [
    ...links.brokenRetailerIds.map(
      (retailerId) => ({ id: `retailer-${retailerId}`, type: 'retailer', retailerId }) as const,
    ),
    ...links.cards
      .filter(({ isExpired }) => isExpired)
      .map((plaidLink) => ({ id: `plaid-${plaidLink.id}`, type: 'plaid', plaidLink }) as const),
    ...single('health', links.isHealthBroken),
    ...links.inboxes
      .filter(isInboxInError)
      .map(({ id, email }) => ({ id: `gmail-${id}`, type: 'gmail', email }) as const),
    ...single('chatgpt', links.isChatGPTBroken),
    ...single('location', links.isLocationBroken),
  ]
}

// Not the order of the list, where location comes last.
const SUMMARY_ORDER: ConnectionErrorType[] = ['retailer', 'plaid', 'location', 'health', 'gmail', 'chatgpt']

/** The list, with the derived values that its consumers need. */
export function describeConnectionErrors(errors: ConnectionError[]) {
  const count = (kind: ConnectionErrorType) => errors.filter(({ type }) => type === kind).length
  const hasErrors = errors.length > 0
  const errorTypes = SUMMARY_ORDER.filter((type) => count(type) > 0)
  const shouldShowConsolidated = errorTypes.length > 1 || count('retailer') > 1
  const errorSummary: ConnectionErrorSummary = {
    hasErrors,
    totalErrorCount: errors.length,
    errorTypes,
    shouldShowConsolidated,
  }
  return {
    errors,
    hasErrors,
    errorSummary,
    retailerIds: errors.flatMap((error) => (error.type === 'retailer' ? error.retailerId : [])),
    retailerErrorCount: count('retailer'),
    plaidErrorCount: count('plaid'),
    locationErrorCount: count('location'),
    healthErrorCount: count('health'),
    gmailErrorCount: count('gmail'),
    chatgptErrorCount: count('chatgpt'),
    shouldShowIndividualCards: hasErrors && !shouldShowConsolidated,
    shouldShowConsolidatedCard: shouldShowConsolidated,
  }
}

export const institutionLogoOf = ({ institutionLogo }: PlaidLink) =>
  institutionLogo.trim() ? { uri: `data:image/png;base64,${institutionLogo}` } : undefined
