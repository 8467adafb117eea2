import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { useOnePress } from '../../hooks/useOnePress'
import { theme } from '../../theme/theme'
import { groupedPoints } from '../../utils/points'
import { SECOND } from '../../utils/time'
import { Touchable } from '../buttons/Touchable'
import { CardGradient } from '../cards/CardGradient'
import { CustomText } from './CustomText'

type Props = {
  points: number
  pendingPoints?: number
  /** Whether a press opens the earnings page. */
  interactive?: boolean
  style?: StyleProp<ViewStyle>
}

const BLACK = ['black', 'black'] as const

/** The points pill. It counts pending points too, and lights up when its number changes. */
export function Points({ points, pendingPoints = 0, interactive = true, style }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()
  const total = points + pendingPoints
  const isHighlighted = useHighlight(total)

  function openEarnings() {
    analytics.trackWithProperties('[AppStructure] User Navigates to cashout', {
      source: 'PointsHeader',
      destination: 'Earnings',
    })
    navigation.navigate('Earnings')
  }

  const pill = (
    <CardGradient colors={isHighlighted ? theme.GRADIENT_COLOR : BLACK} style={[styles.pill, style]}>
      <CustomText style={styles.text}>{groupedPoints(total)} PTS</CustomText>
    </CardGradient>
  )
  return interactive ? <Touchable onPress={press(openEarnings)}>{pill}</Touchable> : <View>{pill}</View>
}

/** True for a second after the total takes a value other than 0. A change within that second does not extend it. */
function useHighlight(total: number) {
  const [isHighlighted, setHighlighted] = useState(false)
  const [lastTotal, setLastTotal] = useState(0)
  if (total !== lastTotal) {
    setLastTotal(total)
    if (total !== 0) setHighlighted(true)
  }

  useEffect(() => {
    if (!isHighlighted) return
    const timer = setTimeout(setHighlighted, SECOND, false)
    return () => clearTimeout(timer)
  }, [isHighlighted])
  return isHighlighted
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 100,
    marginRight: 12,
    paddingVertical: 10,
    paddingHorizontal: 8,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
  },
  text: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 13, lineHeight: 16, color: 'white', textAlign: 'center' },
})
