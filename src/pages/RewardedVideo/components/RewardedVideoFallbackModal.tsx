import { useEffect, useEffectEvent } from 'react'
import { Modal, Pressable, StyleSheet, View } from 'react-native'
import { CloseButton } from '../../../components/buttons/CloseButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { BackKey } from '../../../native/BackKey'
import { semanticRadius } from '../../../theme/semanticRadius'
import { centred, sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

type Props = { visible: boolean; points: number; onClaim: () => void; onDismiss: () => void }

const TITLE = 'Video Unavailable'

/** Offers the day's reward when there is no video to watch. */
export function RewardedVideoFallbackModal({ visible, points, onClaim, onDismiss }: Props) {
  const onBackKey = useEffectEvent(onDismiss)
  useEffect(() => {
    if (!visible) return
    return BackKey.onBackPress(() => {
      onBackKey()
      return true
    })
  }, [visible])

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={visible}
      onRequestClose={onDismiss}
    >
      <View style={styles.screen}>
        <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.overlay]} onPress={onDismiss} />
        <View role="alertdialog" aria-label={TITLE} style={styles.card}>
          <View style={styles.badge}>
            <Icon name="gift" size={32} color={theme.ZUVI_PURPLE} />
          </View>
          <CustomText role="heading" style={styles.title}>
            {TITLE}
          </CustomText>
          <CustomText style={styles.text}>
            Videos are temporarily unavailable, but you can still claim your daily reward and keep your streak going!
          </CustomText>
          <View style={styles.offer}>
            <CustomText style={styles.amount}>
              Claim <PurpleText>{points} PTS</PurpleText>
            </CustomText>
            <CustomText style={styles.limit}>One-time fallback reward (1x per day)</CustomText>
          </View>
          <Touchable style={[styles.button, styles.claim]} onPress={() => onClaim()}>
            <CustomText style={sharedStyles.primaryTitle}>Claim Reward</CustomText>
          </Touchable>
          <Touchable style={[styles.button, styles.cancel]} onPress={onDismiss}>
            <CustomText style={sharedStyles.outlineTitle}>Cancel</CustomText>
          </Touchable>
          <CloseButton size={24} style={styles.close} onPress={onDismiss} />
        </View>
      </View>
    </Modal>
  )
}

const { colors, textStyles } = theme
const { RADIUS_FULL, RADIUS_LARGE, RADIUS_MEDIUM } = semanticRadius

const styles = StyleSheet.create({
  screen: { flex: 1, ...centred },
  overlay: { backgroundColor: 'rgba(0, 0, 0, 0.5)', outlineStyle: 'solid', outlineWidth: 0 },
  card: {
    width: '85%',
    maxWidth: 400,
    padding: 24,
    gap: 12,
    borderRadius: RADIUS_LARGE,
    backgroundColor: colors.BG_ELEVATED,
  },
  badge: {
    ...centred,
    alignSelf: 'center',
    width: 64,
    height: 64,
    borderRadius: RADIUS_FULL,
    backgroundColor: colors.PURPLE_50,
  },
  title: { ...textStyles.HEADING_SM, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  text: { ...textStyles.BODY_MD, color: colors.TEXT_SECONDARY, textAlign: 'center' },
  offer: {
    ...centred,
    gap: 4,
    padding: 12,
    marginVertical: 4,
    borderRadius: RADIUS_MEDIUM,
    backgroundColor: colors.PURPLE_50,
  },
  amount: { ...textStyles.BODY_LG, color: colors.TEXT_PRIMARY },
  limit: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY, textAlign: 'center' },
  button: { ...centred, height: 48, borderRadius: theme.SMALL_BUTTON_RADIUS },
  claim: { backgroundColor: theme.ZUVI_PURPLE },
  cancel: { borderWidth: 1, borderColor: colors.BORDER_DEFAULT },
  close: { position: 'absolute', top: 6, right: 6 },
})
