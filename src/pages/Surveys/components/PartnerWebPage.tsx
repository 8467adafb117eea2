import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import { ProgressBar } from '../../../components/feedback/ProgressBar'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { TextLogo } from '../../../components/pictures/TextLogo'
import { WebFrame } from '../../../components/web/WebFrame'
import { useOnePress } from '../../../hooks/useOnePress'

type Props = { label: string; url: string; closeEvent?: string }

/** A partner's wall or survey under the app's logo. The app exchanges no messages with it. */
export function PartnerWebPage({ label, url, closeEvent }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()

  function close() {
    if (!navigation.canGoBack()) return
    if (closeEvent) analytics.track(closeEvent)
    navigation.goBack()
  }

  const header = (
    <>
      <TitleBar title={<TextLogo />} onClose={press(close)} />
      <ProgressBar progress={1} />
    </>
  )
  return (
    <Page background="white" holdsWebFrame header={header}>
      <WebFrame label={label} source={{ uri: url }} />
    </Page>
  )
}
