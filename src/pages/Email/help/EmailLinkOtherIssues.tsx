import { View } from 'react-native'
import { HelpAnswer, TryAgainOrLater } from './HelpAnswer'
import { HelpLink } from './HelpLink'
import { helpUrls } from './helpUrls'

export function EmailLinkOtherIssues() {
  return (
    <HelpAnswer
      // This page has no back event of its own.
      backEventName="EmailLinkingWelcomeBack"
      picture="check"
      title="Got it!"
      message="We might be able to help you solve your email linking issue:"
      footer={<TryAgainOrLater eventName="EmailLinkingOtherIssues" />}
    >
      <View>
        <HelpLink
          title="Read Troubleshooting Article"
          url={helpUrls.troubleshooting}
          event="[EmailLinking] EmailLinkingOtherIssues Read Troubleshooting Article"
        />
        <HelpLink
          title="Contact Zuvi's Support Team"
          url={helpUrls.supportRequest}
          event="[EmailLinking] EmailLinkingOtherIssues Contact Zuvi Support"
        />
      </View>
    </HelpAnswer>
  )
}
