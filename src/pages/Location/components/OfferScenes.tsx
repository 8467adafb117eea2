import { StyleSheet, View } from 'react-native'
import { PhoneScene } from '../../../components/pictures/PhoneScene'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

const HEIGHT = 380

/** A phone that has just received a location offer. */
export function OfferNotificationScene() {
  return (
    <PhoneScene height={HEIGHT}>
      <CustomText style={styles.clock}>9:41</CustomText>
      <View style={[styles.card, styles.notification]}>
        <Picture name="pin" size={34} />
        <View style={styles.words}>
          <CustomText style={theme.textStyles.BODY_MD_STRONG}>Zuvi</CustomText>
          <CustomText style={theme.textStyles.BODY_SM}>You have a location reward! Tap to view your offer.</CustomText>
        </View>
      </View>
    </PhoneScene>
  )
}

/** A phone that shows a location offer. */
export function SampleOfferScene({ points }: { points: number }) {
  return (
    <PhoneScene height={HEIGHT}>
      <View style={[styles.card, styles.offer]}>
        <Picture name="bags" size={96} floats />
        <CustomText style={theme.textStyles.BODY_MD_STRONG}>An offer near you</CustomText>
        <View style={styles.bar} />
        <View style={styles.reward}>
          <Picture name="coin" size={24} />
          <CustomText style={styles.points}>{`+${points} pts`}</CustomText>
        </View>
      </View>
    </PhoneScene>
  )
}

const styles = StyleSheet.create({
  clock: {
    fontFamily: theme.FONT_FAMILY,
    marginVertical: 12,
    fontSize: 44,
    lineHeight: 52,
    textAlign: 'center',
    color: theme.ZUVI_DARK_PURPLE,
  },
  card: {
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 16,
    backgroundColor: 'white',
    boxShadow: '0 4px 14px rgba(66, 20, 160, 0.2)',
  },
  notification: { flexDirection: 'row', marginHorizontal: -46 },
  words: { flex: 1 },
  offer: { paddingVertical: 22 },
  bar: { width: '60%', height: 7, borderRadius: 4, backgroundColor: theme.colors.PURPLE_200 },
  reward: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  points: { ...theme.textStyles.HEADING_SM, color: theme.ZUVI_PURPLE },
})
