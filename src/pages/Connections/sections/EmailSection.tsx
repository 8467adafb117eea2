import type { EmailAccount } from '../../../api/records/links'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import { FormButton } from '../../../components/buttons/FormButton'
import { ReadView } from '../../../components/feedback/ReadView'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { firstLinkIncentive, isInboxInError, MAX_INBOXES } from '../../../store/emailAccounts/emailAccountsRules'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { hasRead } from '../../../store/pendingRequests/pendingRequestsRules'
import type { RootState } from '../../../store/rootReducer'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { inboxStateText, linkInbox, openInbox } from '../inboxRows'
import { emailSectionTexts } from '../rewardTexts'
import { FixSource, trackFix } from '../shared/repairs'
import { LinkableRow } from './LinkableRow'
import { SourceSection } from './SourceSection'

/** None while the bonus waits as a claim. */
function inboxBonusOf(state: RootState) {
  const { emailAccounts, task, pointsSystem } = state
  const incentive = firstLinkIncentive(emailAccounts, hasRead(state, getLinkedEmailAccounts))
  const isOffered = incentive > 0 && !task.currentTasks.some(({ type }) => type === 'link_email')
  return isOffered ? (pointsSystem.pointsSystemMap.link_email ?? 0) : 0
}

export function EmailSection() {
  const inboxes = useAppSelector((state) => state.emailAccounts.linked)
  const { subtitle, offer } = emailSectionTexts({
    cohort: useExperiment('EMAIL_PURCHASE_V3').cohortName,
    weekly: useAmount('email_sync'),
    bonus: useAppSelector(inboxBonusOf),
    inboxCount: inboxes.length,
  })

  return (
    <SourceSection title="Email Receipts" subtitle={subtitle}>
      <ReadView read={getLinkedEmailAccounts} what="your inboxes">
        {inboxes.map((account) => (
          <EmailAccountListItem key={account.id} account={account} />
        ))}
        {inboxes.length === 0 && (
          <LinkableRow title="Gmail" icon={gmail} offer={offer} hasSmallButton onPress={linkInbox} />
        )}
        {inboxes.length > 0 && inboxes.length < MAX_INBOXES && (
          <FormButton isPrimary icon="mail" title="Link Another Email" onPress={linkInbox} />
        )}
      </ReadView>
    </SourceSection>
  )
}

function EmailAccountListItem({ account }: { account: EmailAccount }) {
  const isBroken = isInboxInError(account)

  function open() {
    if (isBroken) trackFix(FixSource.SECTION_ROW, 'email', { email: account.email })
    openInbox(account)
  }

  return (
    <AccountsPageConnectionItem
      status={isBroken ? 'ERROR' : 'LINKED'}
      title={account.email}
      subtitle={inboxStateText(account)}
      icon={gmail}
      onPress={open}
    />
  )
}
