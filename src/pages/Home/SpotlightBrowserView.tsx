import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { CloseButton } from '../../components/buttons/CloseButton'
import { WIDER_HIT_SLOP } from '../../components/buttons/hitSlop'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WebFrame } from '../../components/web/WebFrame'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { theme } from '../../theme/theme'
import { os } from '../../utils/platform'
import { redactAddresses } from '../../utils/redactSecrets'
import { isWebAddress } from '../../utils/webAddress'

export function SpotlightBrowserView() {
  const navigation = useNavigation()
  const press = useOnePress()
  const launchURL = useParams<'SpotlightBrowserView'>().spotlightFeature.destinationURL
  const lastURL = useRef(launchURL)

  function close() {
    analytics.track('SpotlightFeature Webview Closed')
    navigation.goBack()
  }

  function noteAddress({ url: currentURL, loading }: { url: string; loading: boolean }) {
    if (loading || currentURL === lastURL.current) return
    // The person may have signed in to the partner on the way.
    const properties = { launchURL, currentURL: redactAddresses(currentURL) }
    analytics.trackWithProperties('SpotlightFeature Webview URL Change', properties)
    lastURL.current = currentURL
  }

  return (
    <Page
      holdsWebFrame
      // On Android its lower end would lie under the system's buttons.
      edges={os === 'ios' ? ['top'] : undefined}
      header={<TitleBar left={<CloseButton hitSlop={WIDER_HIT_SLOP} onPress={press(close)} />} />}
    >
      {isWebAddress(launchURL) && (
        <WebFrame
          label="Promotion"
          source={{ uri: launchURL }}
          onNavigationStateChange={noteAddress}
          style={styles.frame}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ frame: { backgroundColor: theme.PRIMARY_BACKGROUND_COLOR } })
