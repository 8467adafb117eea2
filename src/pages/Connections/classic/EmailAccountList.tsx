import type { EmailAccount } from '../../../api/records/links'
import brokenInbox from '../../../assets/EmailLinking/GmailwErrorBadge.png'
import workingInbox from '../../../assets/EmailLinking/GmailwSuccessBadge.png'
import { FormButton } from '../../../components/buttons/FormButton'
import { ReadView } from '../../../components/feedback/ReadView'
import { Picture } from '../../../components/pictures/Picture'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { isInboxInError, MAX_INBOXES } from '../../../store/emailAccounts/emailAccountsRules'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { inboxStateText, linkInbox, openInbox } from '../inboxRows'
import { classicEmailLine } from '../rewardTexts'
import { ClassicBlock } from './ClassicBlock'
import { CLASSIC_ICON_SIZE, ClassicRow, Detail, GREY_ARROW, grounds } from './ClassicRow'

export function EmailAccountList() {
  const press = useTrackedPress()
  const { cohortName } = useExperiment('EMAIL_PURCHASE_V3')
  const inboxes = useAppSelector((state) => state.emailAccounts.linked)
  const weeklyPoints = useAmount('email_sync')
  const emailCount = inboxes.length

  return (
    <ClassicBlock title="Email Receipts" subtitle={classicEmailLine(cohortName, weeklyPoints, emailCount)}>
      <ReadView read={getLinkedEmailAccounts} what="your inboxes">
        {inboxes.map((account) => (
          <EmailAccountListItem key={account.id} account={account} />
        ))}
        {emailCount < MAX_INBOXES && (
          <FormButton
            isPrimary
            icon="mail"
            title={emailCount === 0 ? 'Link Email Inbox' : 'Link Another Email'}
            onPress={press('[EmailLinking] Link Email Inbox CTA Click', linkInbox, { emailCount })}
          />
        )}
      </ReadView>
    </ClassicBlock>
  )
}

function EmailAccountListItem({ account }: { account: EmailAccount }) {
  const isBroken = isInboxInError(account)
  return (
    <ClassicRow
      title={account.email}
      icon={<Picture source={isBroken ? brokenInbox : workingInbox} size={CLASSIC_ICON_SIZE} />}
      right={GREY_ARROW}
      style={grounds.LINKED}
      onPress={() => openInbox(account)}
    >
      <Detail tone={isBroken ? 'warning' : 'dimmed'} text={inboxStateText(account)} />
    </ClassicRow>
  )
}
