import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { CardGradient } from '../../../components/cards/CardGradient'
import { CountdownBadge } from '../../../components/cards/CountdownBadge'
import { Section } from '../../../components/layout/Section'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { useDealExperience, useRoktWeeklyDealExperiment } from '../../../hooks/experiments/useRoktDealExperiments'
import { useNow } from '../../../hooks/useNow'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppDispatch, useAppStore } from '../../../store/hooks'
import { getUserAttributes } from '../../../store/userAttributes/userAttributesOperations'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { MINUTE } from '../../../utils/time'
import { dealParams } from './dealParams'

const BANNER_COLORS = ['#4B1BB0', theme.ZUVI_PURPLE, '#9D6BFF'] as const

/** The "Surprise Offer" card, during its deal window. */
export function RoktDealTaskItem() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const press = useTrackedPress()
  const experience = useDealExperience()
  const { isRoktWeeklyDealExperimentEnabled, showActiveDealState, hoursRemaining } = useRoktWeeklyDealExperiment()
  // The deal window depends on the clock.
  useNow((now) => Math.floor(now / MINUTE))

  useEffect(() => {
    if (isRoktWeeklyDealExperimentEnabled) void dispatch(getUserAttributes())
  }, [dispatch, isRoktWeeklyDealExperimentEnabled])

  useEffect(() => {
    if (showActiveDealState) analytics.track('[Rokt Weekly Deal] Deal Available')
  }, [showActiveDealState])

  if (!showActiveDealState) return null

  function unlock() {
    const state = store.getState()
    navigation.navigate('Rokt', { ...dealParams(state, experience), hasClickedOnDeal: state.rokt.hasClickedOnDeal })
  }

  return (
    <Section title="Surprise Offer" headerRight={<CountdownBadge text={() => `${hoursRemaining} hours remaining`} />}>
      <CardGradient
        role="group"
        aria-label="Free Surprise Offer"
        importantForAccessibility="no"
        colors={BANNER_COLORS}
        style={styles.banner}
      >
        <View style={styles.words}>
          <CustomText numberOfLines={1} style={styles.title}>
            Free Surprise Offer
          </CustomText>
          <CustomText style={styles.text}>Unlock before it's gone!</CustomText>
          <Touchable onPress={press('[Rokt Weekly Deal] Rokt Weekly Deal Clicked', unlock)} style={styles.button}>
            <CustomText style={styles.buttonText}>Unlock</CustomText>
          </Touchable>
        </View>
        <View>
          <Picture name="gift" size={92} floats />
          <Picture name="sparkles" size={32} tilt={-12} style={styles.sparkles} />
        </View>
      </CardGradient>
    </Section>
  )
}

const { SPACER_3, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', padding: SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS },
  words: { flex: 1, alignItems: 'flex-start' },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_INVERSE },
  text: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_INVERSE },
  button: {
    height: 40,
    justifyContent: 'center',
    marginTop: SPACER_3,
    paddingHorizontal: SPACER_6,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  buttonText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  sparkles: { position: 'absolute', top: -10, right: -10 },
})
