import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { RetailerLogo } from '../../components/pictures/RetailerLogo'
import { Scene } from '../../components/pictures/Scene'
import { PageIntro } from '../../components/text/PageIntro'
import { useAndroidDataUsageAccessExperiment } from '../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { useStack } from '../../hooks/navigation'
import { useLocationUpdate } from '../../hooks/useLocationUpdate'
import { useSetupStep, useTrackSetupOpened } from './useSetupStep'

export function LocationRewardsStart() {
  const stack = useStack()
  const { isOnboarding, isWorking, press, goOn, skip, track } = useSetupStep()
  const { isAndroidDataUsageAccessExperimentEnabled } = useAndroidDataUsageAccessExperiment()
  const sceneWidth = useWindowDimensions().height < 740 ? 180 : 300
  useTrackSetupOpened()
  useLocationUpdate()

  function later() {
    if (!isAndroidDataUsageAccessExperimentEnabled) track('Skip Location Rewards')
    return skip()
  }

  return (
    <Page
      fade={250}
      header={<TitleBar left={!isOnboarding && <CloseButton onPress={press(stack.goBack)} />} />}
      contentStyle={styles.content}
      footer={
        <>
          <FormButton isPrimary title="Start Earning" onPress={press(() => goOn('LocationRewardsHowItWorks'))} />
          {isOnboarding && <FormButton title="I'll do this later" loading={isWorking} onPress={press(later)} />}
        </>
      }
    >
      <PageIntro
        picture={<IconTile name="location-outline" />}
        title="Get location rewards"
        text="Share your location data to receive location-based offers and rewards. "
        hasDivider={false}
      />
      <View style={styles.picture}>
        <Scene main="map" companions={['pin', 'coin']} width={sceneWidth} />
        <RetailerLogo retailer="target" size={sceneWidth / 6} style={styles.shop} />
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingVertical: 0 },
  picture: { alignSelf: 'center', marginVertical: 'auto' },
  shop: { position: 'absolute', top: '12%', right: '14%' },
})
