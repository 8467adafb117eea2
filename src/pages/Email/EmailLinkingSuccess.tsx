import mail from '../../assets/EmailLinking/MailPurpleGold.png'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { MAX_INBOXES } from '../../store/emailAccounts/emailAccountsRules'
import { useAppSelector } from '../../store/hooks'
import { successOf } from './emailTexts'
import { useEmailOffer } from './useEmailOffer'

export function EmailLinkingSuccess() {
  const stack = useStack()
  const press = useTrackedPress()
  const { title, lines } = successOf(useEmailOffer(useParams<'EmailLinkingSuccess'>().isFirstLink))
  const mayLinkMore = useAppSelector((state) => state.emailAccounts.linked.length < MAX_INBOXES)

  useLeaveOnBack(() => closeFlow(stack))

  const linkAnother = () => stack.navigate('EmailLinkHowItWorks', { isRelinkFlow: false })
  const openAccounts = () => stack.navigate('Accounts')

  return (
    <SuccessPage
      picture={<Picture source={mail} size={120} floats />}
      title={title}
      message={<MarkedText text={lines.join('\n\n')} />}
      footer={
        mayLinkMore ? (
          <>
            <FormButton
              isPrimary
              title="Link Another Email"
              onPress={press('[EmailLinking] Success Page Link another email clicked', linkAnother)}
            />
            <FormButton
              title="Skip For Now"
              onPress={press('[EmailLinking] Success Page Skip for now clicked', openAccounts)}
            />
          </>
        ) : (
          <FormButton isPrimary title="Continue" onPress={press('[EmailLinking] Continue clicked', openAccounts)} />
        )
      }
    />
  )
}
