import { View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { helpArticleUrl, helpRequestUrl } from '../../api/settings'
import { FormButton } from '../../components/buttons/FormButton'
import { MessagePage } from '../../components/layout/MessagePage'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { openInApp } from '../../native/openInApp'
import { APPLE_HEALTH, GOOGLE_FIT, type PlatformProps } from '../../store/health/healthPlatforms'
import { LinkRow } from './components/LinkRow'

export const AppleHealthNoDataFound = () => <NoDataFound platform={APPLE_HEALTH} />
export const GoogleFitNoDataFound = () => <NoDataFound platform={GOOGLE_FIT} />

function NoDataFound({ platform: { type, name, eventFamily } }: PlatformProps) {
  const stack = useStack()
  const press = useOnePress()
  const pressLink = useOnePress()

  function openArticle() {
    analytics.track(`${eventFamily} Read Troubleshooting Article`)
    return openInApp(helpArticleUrl(process.env.EXPO_PUBLIC_HEALTH_HELP_ARTICLE_NUMBER))
  }

  function contactSupport() {
    analytics.track(`${eventFamily} Contact Support`)
    return openInApp(helpRequestUrl(process.env.EXPO_PUBLIC_HEALTH_HELP_FORM_NUMBER))
  }

  function close() {
    analytics.track(`${eventFamily} ${type}NoDataFound close clicked`)
    closeFlow(stack)
  }

  return (
    <MessagePage
      picture="exclaim"
      title={`No ${name} data found`}
      message="Still having issues?"
      footer={<FormButton isPrimary title="Close" onPress={press(close)} />}
    >
      <View>
        <LinkRow title="Troubleshooting Article" onPress={pressLink(openArticle)} />
        <LinkRow title="Contact Support" onPress={pressLink(contactSupport)} />
      </View>
    </MessagePage>
  )
}
