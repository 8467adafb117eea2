import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { AdTaskRow } from './components/AdTaskRow'
import { StreakPills } from './components/StreakPills'
import { DAILY_ADS } from './dailyAdRules'
import { useDailyAds, useIsStreakKnown, useRewardAmount } from './useDailyAds'

export function RewardedVideoStreakSuccess() {
  const navigation = useNavigation()
  const press = useOnePress()
  const { placement } = useParams<'RewardedVideoStreakSuccess'>()
  const amount = useRewardAmount(placement)
  const { totalWatchedToday, isRewardedVideoAvailable, isLoading, canWatch, watch } = useDailyAds()
  const dailyStreak = useAppSelector(({ video }) => video.streak.daily.dailyStreak)
  const isStreakKnown = useIsStreakKnown()
  const [firstAd, ...bonusAds] = DAILY_ADS

  const buttons = (
    <>
      {canWatch && isLoading && <FormButton isPrimary loading title="Claim Bonus Ad" />}
      {canWatch && !isLoading && (
        <Touchable activeOpacity={0.7} style={[sharedStyles.primaryButton, styles.bonusButton]} onPress={watch}>
          <CustomText style={sharedStyles.primaryTitle}>{'Claim Bonus Ad '}</CustomText>
          <View style={styles.badge}>
            <CustomText style={styles.badgeText}>{amount} PTS</CustomText>
          </View>
        </Touchable>
      )}
      <FormButton
        title="Close"
        isPrimary={!isRewardedVideoAvailable}
        onPress={press(() => navigation.navigate('Home'))}
      />
    </>
  )

  return (
    <SuccessPage
      picture={<CustomText style={styles.fire}>🔥</CustomText>}
      title={isStreakKnown ? `${dailyStreak} Day Streak!` : 'Success!'}
      message={
        <CustomText>
          You earned <PurpleText>{amount} PTS</PurpleText>
        </CustomText>
      }
      footer={buttons}
    >
      <View style={styles.card}>
        <StreakPills reward={amount} totalWatchedToday={totalWatchedToday} />
        <View>
          <AdTaskRow title={firstAd} amount={amount} isDone />
          {bonusAds.map((title, place) => {
            const isDone = totalWatchedToday >= place + 2
            return (
              <Touchable
                key={place}
                aria-label={`${title} Earn ${amount} PTS`}
                disabled={isDone || isLoading}
                onPress={watch}
              >
                <AdTaskRow title={title} amount={amount} isDone={isDone} />
              </Touchable>
            )
          })}
        </View>
      </View>
    </SuccessPage>
  )
}

const styles = StyleSheet.create({
  fire: { fontSize: 64, lineHeight: 78 },
  card: {
    alignSelf: 'stretch',
    gap: 12,
    padding: 20,
    paddingBottom: 12,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  bonusButton: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  badge: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 11, backgroundColor: theme.ZUVI_PURPLE },
  badgeText: { ...theme.textStyles.BODY_SM_STRONG, color: 'white' },
})
