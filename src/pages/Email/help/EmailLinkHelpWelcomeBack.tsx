import gmailIcon from '../../../assets/EmailLinking/GmailIconwBg.png'
import { Picture } from '../../../components/pictures/Picture'
import { useParams } from '../../../hooks/navigation'
import { HelpAnswer, TryAgainOrLater } from './HelpAnswer'
import { HelpLink } from './HelpLink'

/** Follows one of Google's help pages. */
export function EmailLinkHelpWelcomeBack() {
  const { url } = useParams<'EmailLinkHelpWelcomeBack'>()
  return (
    <HelpAnswer
      backEventName="EmailLinkingWelcomeBack"
      picture={<Picture source={gmailIcon} size={120} />}
      title="Welcome back!"
      message="Hopefully that was helpful, let's try it again."
      footer={
        <>
          <TryAgainOrLater eventName="EmailLinkingWelcomeBack" />
          <HelpLink
            title="Didn't mean to close browser? Open again"
            url={url}
            event="[EmailLinking] EmailLinkingWelcomeBack Open Again"
          />
        </>
      }
    />
  )
}
