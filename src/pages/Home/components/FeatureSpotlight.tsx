import { useNavigation } from '@react-navigation/native'
import { memo, useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { SpotlightFeature } from '../../../api/records/spotlight'
import { Carousel } from '../../../components/layout/Carousel'
import { Section } from '../../../components/layout/Section'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { openNamedRoute } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { openInApp, openOutside } from '../../../native/openInApp'
import { useAppSelector } from '../../../store/hooks'
import { isAwaited } from '../../../store/pendingRequests/pendingRequestsRules'
import { fetchSpotlightFeatures } from '../../../store/spotlight/spotlightOperations'
import { theme } from '../../../theme/theme'
import { SECOND } from '../../../utils/time'
import { isWebAddress } from '../../../utils/webAddress'
import { promotionName } from '../promotionName'
import { isScrolling } from '../scrolling'
import { GhostState } from './GhostState'

const CARD = { width: 316, height: 143 }
const GAP = 14
const TITLE = 'Your Daily Savings'

/** The promotion cards that the server has chosen. */
export const FeatureSpotlight = memo(function FeatureSpotlight() {
  const features = useAppSelector((state) => state.spotlight.features)
  const isFirstAwaited = useAppSelector((state) => isAwaited(state, fetchSpotlightFeatures))
  if (features.length === 0) {
    if (!isFirstAwaited) return null
    // On a slow line the cards come after the claims, and would push them down.
    return (
      <Section title={TITLE}>
        <GhostState height={CARD.height} shimmer={false} />
      </Section>
    )
  }
  return (
    <Section title={TITLE} childrenStyle={styles.edgeToEdge}>
      <LoadedEvents features={features} />
      <Cards key={features.length} features={features} />
    </Section>
  )
})

/** Reports the cards each time a list arrives. A component of its own, so that an equal list renders no card again. */
function LoadedEvents({ features }: { features: SpotlightFeature[] }) {
  const listsLoaded = useAppSelector((state) => state.spotlight.listsLoaded)
  useEffect(() => {
    features.forEach((feature, index) => trackFeature('Loaded', feature, index, features.length))
  }, [features, listsLoaded])
  return null
}

function trackFeature(what: 'Loaded' | 'Clicked', feature: SpotlightFeature, index: number, cardCount: number) {
  const properties = { feature, order: index + 1, cardCount, campaign: feature.campaign }
  analytics.trackWithProperties(`[SpotlightFeature] Feature ${what}`, properties)
}

function Cards({ features }: { features: SpotlightFeature[] }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const { width } = useWindowDimensions()
  const [snapped, setSnapped] = useState(0)
  const hasSeveral = features.length > 1

  function open(feature: SpotlightFeature) {
    trackFeature('Clicked', feature, snapped, features.length)
    const { navigatorName, destinationScreen, destinationURL, browserType } = feature
    if (navigatorName) return openNamedRoute(navigatorName, destinationScreen)
    if (destinationScreen) return openNamedRoute(destinationScreen)
    if (!isWebAddress(destinationURL)) return
    if (browserType === 'webview') return navigation.navigate('SpotlightBrowserView', { spotlightFeature: feature })
    return browserType === 'native' ? openOutside(destinationURL) : openInApp(destinationURL)
  }

  return (
    <Carousel
      data={features}
      width={width}
      height={CARD.height}
      slideWidth={CARD.width + GAP}
      loop={hasSeveral}
      autoplayEvery={hasSeveral ? 5 * SECOND : undefined}
      holdsStill={isScrolling}
      onSnapToItem={setSnapped}
      press={{ label: (feature) => promotionName(feature, features.indexOf(feature) + 1), onPress: press(open) }}
      renderItem={(feature) => (
        <RemoteImage
          uri={getImageUrlForDevice(feature)}
          {...CARD}
          radius={theme.BUTTON_BORDER_RADIUS}
          style={styles.card}
        />
      )}
    />
  )
}

const styles = StyleSheet.create({ edgeToEdge: { alignSelf: 'center' }, card: { alignSelf: 'center' } })
