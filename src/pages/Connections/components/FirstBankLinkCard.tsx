import { useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Gradient } from '../../../components/gradients/Gradient'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { nav } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAmount } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { amountText } from '../../../utils/points'

const GROUND = [theme.colors.PURPLE_200, theme.colors.PURPLE_500] as const

export function FirstBankLinkCard() {
  const press = useTrackedPress()
  const { name: location } = useRoute()
  const bonus = useAmount('link_bank_account')
  const link = press('[SkippablePlaidLink] Link Card CTA clicked', () => nav.navigate('InAppFirstBankLink'), {
    location,
  })

  return (
    <Gradient colors={GROUND} angle={160} style={styles.card}>
      <CustomText numberOfLines={1} style={styles.title}>
        Earn automatic rewards
      </CustomText>
      <CustomText style={styles.text}>
        Link your existing credit or debit cards to earn points in addition to receipt scanning
      </CustomText>
      <View style={styles.scene}>
        <Picture name="coinPurple" size={48} tilt={-14} style={styles.lowCoin} />
        <Picture name="card" size={140} floats />
        <Picture name="coin" size={58} tilt={12} style={styles.highCoin} />
      </View>
      <Touchable onPress={link} style={styles.button}>
        <CustomText numberOfLines={1} style={styles.label}>
          Link a Card & Earn {amountText(bonus, 'pts Bonus', 'a Bonus')}
        </CustomText>
      </Touchable>
    </Gradient>
  )
}

const { HEADING_MD, BODY_MD, BODY_LG_STRONG } = theme.textStyles

const styles = StyleSheet.create({
  card: { height: 376, padding: 16, paddingTop: 32, borderRadius: theme.BUTTON_BORDER_RADIUS },
  title: { ...HEADING_MD, color: theme.ZUVI_DARK_PURPLE, textAlign: 'center' },
  text: { ...BODY_MD, marginTop: 8, color: theme.ZUVI_DARK_PURPLE, textAlign: 'center' },
  scene: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  lowCoin: { top: 36, left: 14, zIndex: 1 },
  highCoin: { bottom: 36, right: 18 },
  button: {
    height: theme.PRIMARY_BUTTON_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  label: { ...BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
})
