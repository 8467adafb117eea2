/*
 * Shows how far the user's points are from the cash-out minimum, as a line of text above an
 * animated bar, and opens the earnings page when pressed. `cashoutProgress` turns the two numbers
 * into the text's remainder and the bar's fill, so both agree. The fill then drives one animated
 * value, from which the bar's width is derived.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Touchable } from '../../components/buttons/Touchable'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticRadius } from '../../theme/semanticRadius'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { groupedPoints } from '../../utils/points'
import { cashoutProgress } from './headerRules'

type Props = { currentPoints: number; minimumCashoutPoints: number }

/**
 * The native driver cannot animate a layout property such as `width`, so this runs in JavaScript.
 */
const FILLS_IN = { duration: 800, easing: Easing.inOut(Easing.ease), useNativeDriver: false }

export function CashoutProgressBar({ currentPoints, minimumCashoutPoints }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()
  const { isReached, remaining, fill } = cashoutProgress(currentPoints, minimumCashoutPoints)

  // Kept in state so that one value lasts across renders. It starts at 0, so the bar grows from
  // empty on mount; when the points change later, it moves on from where it stands.
  const [filled] = useState(() => new Animated.Value(0))
  useEffect(() => Animated.timing(filled, { ...FILLS_IN, toValue: fill }).start(), [filled, fill])
  // With 2400 points of 3000 the fill is 0.8 and the width ends at 80% of the track.
  const width = filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] })

  function openEarnings() {
    analytics.track('[CashoutProgressBar] User Navigates to Earnings')
    navigation.navigate('Earnings')
  }

  return (
    <Touchable activeOpacity={0.7} onPress={press(openEarnings)} style={styles.bar}>
      {isReached ? (
        <CustomText style={styles.text}>Available to cash out!</CustomText>
      ) : (
        <CustomText style={styles.text}>
          <CustomText style={styles.remaining}>{groupedPoints(remaining)} PTS</CustomText> away from cash out
        </CustomText>
      )}
      <View style={styles.row}>
        <View style={styles.track}>
          <Animated.View style={[styles.fill, { width }]} />
        </View>
        <Picture name="dollar" size={32} />
      </View>
    </Touchable>
  )
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  bar: { marginTop: SPACER_3 },
  text: { ...theme.textStyles.BODY_SM_STRONG, marginBottom: -SPACER_2, color: theme.colors.TEXT_SECONDARY },
  remaining: { color: theme.colors.TEXT_BRAND },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_1 },
  track: {
    flex: 1,
    height: 4,
    overflow: 'hidden',
    borderRadius: semanticRadius.RADIUS_MEDIUM,
    backgroundColor: theme.LIGHT_GREY,
  },
  fill: { height: '100%', backgroundColor: theme.colors.PURPLE_1000 },
})
