import { analytics } from '../../analytics/analytics'
import type { EmailAccount } from '../../api/records/links'
import { nav } from '../../hooks/navigation'
import { isInboxInError } from '../../store/emailAccounts/emailAccountsRules'

export function inboxStateText(account: EmailAccount) {
  if (isInboxInError(account)) return 'Error, please fix'
  return account.createJob || account.isPendingSync ? 'Syncing...' : 'Automatically synced today'
}

export function openInbox(account: EmailAccount) {
  const { email } = account
  analytics.trackWithProperties('[EmailLinking] Navigate to Details', { needsRelink: isInboxInError(account), email })
  nav.navigate('EmailLogin', { screen: 'EmailLinkDetails', params: { account } })
}

export const linkInbox = () =>
  nav.navigate('EmailLogin', { screen: 'EmailLinkHowItWorks', params: { isRelinkFlow: false } })
