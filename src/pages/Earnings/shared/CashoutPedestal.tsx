import { useNavigation } from '@react-navigation/native'
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { Gradient } from '../../../components/gradients/Gradient'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { Icon } from '../../../components/icons/Icon'
import { Picture } from '../../../components/pictures/Picture'
import type { PictureName } from '../../../components/pictures/pictures'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { getAdjustedMetricBasedOnScreenSize } from '../../../theme/screenSize'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { AnimatedPointsBadge, PointsBadge } from '../components/PointsBadge'

const { PURPLE_200, PURPLE_300, PURPLE_500 } = theme.colors
const STONE = [PURPLE_500, PURPLE_200, PURPLE_300, PURPLE_500] as const
const SHADE = 'rgba(114, 50, 224, 0.16)'
const FADE = [`${theme.PRIMARY_BACKGROUND_COLOR}00`, theme.PRIMARY_BACKGROUND_COLOR] as const

/** The balance on a pedestal, between the two ways to cash it out. */
export function CashoutPedestal({ style }: { style?: StyleProp<ViewStyle> }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const points = useAppSelector((state) => state.auth.currentUser.points)
  const { width } = useWindowDimensions()
  const height = width * getAdjustedMetricBasedOnScreenSize(0.4, 0.37)

  function openEarnings() {
    analytics.track('[CashoutProgressBar] Cashout Pedestal Tapped')
    navigation.navigate('Earnings')
  }

  return (
    <Touchable activeOpacity={0.8} onPress={press(openEarnings)} style={[styles.card, { height }, style]}>
      <Pedestal width={width} />
      <Logo name="paypal" tilt={-8} style={styles.left} />
      <Logo name="giftCard" tilt={8} style={styles.right} />
      <View style={styles.badge}>
        {os === 'ios' ? <AnimatedPointsBadge points={points} /> : <PointsBadge points={points} />}
        <View style={[styles.shadow, styles.badgeShadow]} />
      </View>
      <View style={styles.top}>
        <CustomText style={styles.title}>Cash Out</CustomText>
        <Icon name="arrow-forward" size={16} color={theme.colors.ICON_BRAND} />
      </View>
      <GradientFader height={60} colors={FADE} gradientEnd={{ x: 0.5, y: 1 }} />
    </Touchable>
  )
}

/** Its sizes follow the window's width. */
function Pedestal({ width }: { width: number }) {
  const radius = width * 0.2
  return (
    <View style={[styles.pedestal, { height: width * 0.3 }]}>
      <Gradient colors={STONE} angle={90} style={[styles.layer, { top: radius, height: radius }]} />
      <Gradient
        colors={STONE}
        angle={90}
        style={[styles.layer, styles.ring, { height: 2 * radius, borderRadius: radius }]}
      >
        <View style={[styles.face, { borderRadius: radius }]} />
      </Gradient>
    </View>
  )
}

function Logo({ name, tilt, style }: { name: PictureName; tilt: number; style: ViewStyle }) {
  return (
    <View style={[styles.logo, style]}>
      <View style={[styles.shadow, styles.logoShadow]} />
      <Picture name={name} size={83} tilt={tilt} blurRadius={0.7} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', overflow: 'hidden', backgroundColor: theme.colors.BG_SURFACE },
  pedestal: { position: 'absolute', left: 0, right: 0, bottom: 25 },
  layer: { position: 'absolute', left: 0, right: 0 },
  ring: { top: 0, paddingVertical: 6, paddingHorizontal: 2, transform: [{ scaleY: 0.25 }] },
  face: { flex: 1, backgroundColor: 'white' },
  logo: { position: 'absolute', bottom: 60 },
  left: { left: '13%' },
  right: { right: '13%' },
  // The badge is translucent: its white digits would be unreadable on the pale page alone.
  badge: { position: 'absolute', bottom: 70, borderRadius: 12, backgroundColor: theme.ZUVI_PURPLE },
  shadow: { position: 'absolute', height: 1, backgroundColor: SHADE, boxShadow: `0 0 5px 2px ${SHADE}` },
  logoShadow: { left: '20%', right: '20%', bottom: -2 },
  badgeShadow: { left: '5%', right: '5%', bottom: -15 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { ...theme.textStyles.BODY_MD_STRONG, lineHeight: 16, color: theme.colors.TEXT_BRAND },
})
