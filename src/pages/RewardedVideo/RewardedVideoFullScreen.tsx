import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SlowNote } from '../../components/feedback/SlowNote'
import { Spinner } from '../../components/feedback/Spinner'
import { Icon } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { theme } from '../../theme/theme'
import { RewardedVideoFallbackModal } from './components/RewardedVideoFallbackModal'
import { RewardedVideoListItem } from './components/RewardedVideoListItem'
import { RewardedVideoStreakTaskItemPlacement } from './shared/RewardedVideoStreakTaskItem'
import { useDailyAds, useRewardAmount } from './useDailyAds'

export function RewardedVideoFullScreen() {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const ads = useDailyAds()
  const amount = useRewardAmount()

  // A closed dialog opens again only after the offer has ended and come back.
  const [isDismissed, setDismissed] = useState(false)
  if (isDismissed && !ads.canUseFallback) setDismissed(false)

  function claim() {
    setDismissed(true)
    void ads.claimFallback()
  }

  const isWaiting = ads.isClaimingFallback || (!ads.isBarred && ads.isLoading && !ads.isAvailabilityDetermined)
  return (
    <Page header={<TitleBar onClose={() => navigation.navigate('Home')} />} contentStyle={styles.content}>
      <PageIntro picture={<Disc name="pointer" />} title="Ad Rewards" text="Boosted rewards for watching ads" />
      <RewardedVideoListItem placement={RewardedVideoStreakTaskItemPlacement.FULL_SCREEN} />
      {isWaiting ? <Waiting /> : !ads.canWatch && <ComeBackTomorrow />}
      <RewardedVideoFallbackModal
        visible={ads.canUseFallback && !isDismissed && isFocused}
        points={amount}
        onClaim={claim}
        onDismiss={() => setDismissed(true)}
      />
    </Page>
  )
}

const Waiting = () => (
  <>
    <Spinner size="large" />
    <SlowNote />
  </>
)

function ComeBackTomorrow() {
  return (
    <View style={styles.note}>
      <View style={styles.badge}>
        <Icon name="checkmark-done" color="white" />
      </View>
      <CustomText style={styles.noteText}>{'Come back tomorrow for \nmore ad rewards!'}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 0 },
  note: {
    alignItems: 'center',
    gap: 16,
    padding: 32,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  badge: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.ZUVI_BLACK,
  },
  noteText: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
